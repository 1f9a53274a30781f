using Client.Framework;
using Client.Hall;
using Engine;
using Protocol;

namespace ClientTests.Dialogs;

/// <summary>What dialogs show of items, games and news that arrive while they are open, and while the server is silent.</summary>
public sealed class OpenDialogTests : IDisposable
{
    private readonly SteppedGame _game = new();

    public OpenDialogTests() => _game.LogOn();

    private static HallDataMgr Data => HallDataMgr.Instance;

    private static string Name => Data.m_accountData.m_pNickName;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void EachRecordedGameIsListedOnce()
    {
        _game.Server.Execute($"cards {Name}");
        _game.Server.Execute($"cards {Name}");
        Open(HallButtonClick.Record);
        Assert.Equal(2, Games());
        _game.Server.Execute($"give {Name} 1 1000");
        _game.Pass(2);
        Assert.Equal(2, Games());

        static int Games() => Find("Panel_RecordContent").Children.Count;
    }

    private static SceneObject Find(string name) => Scene.Find("VariableDialog/Empty_Dialog")!.FindBelow(name)!;

    private static string Text(string name) => Find(name).GetComponent<Text>()!.Value;

    private void Open(HallButtonClick dialog)
    {
        _game.Play("clear VariableDialog/Empty_Dialog");
        Client.Ui.Dialogs.Open(dialog);
        _game.Pass(2);
    }
}
