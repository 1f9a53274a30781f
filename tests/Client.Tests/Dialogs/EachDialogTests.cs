/*
 * Puts the dialogs of the hall and of several games through hurried use and gathers what goes
 * wrong. Each test brings the game to a place and calls TryAll with the camera there, the parent
 * of its dialogs and a condition for the kinds that belong to it. TryAll opens, checks and closes
 * one kind after the other, while Hear gathers logged errors in _errors. Neighbour.All and
 * Log.Written are static, so Dispose has to undo the changes to both.
 */
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Client.Hall;
using Client.Tables;
using Client.Ui;
using Engine;
using Server;

namespace ClientTests.Dialogs;

/// <summary>Opens every dialog twice and closes it three times, as a player in a hurry does.</summary>
public sealed class EachDialogTests : IDisposable
{
    /// <summary>Dialogs whose templates are in no bundle.</summary>
    private static readonly string[] Unmade = ["Empty_ExCode", "Empty_EarnRedPack", "Empty_StimulusReturn"];

    /// <summary>A formatting tag in the names of all practice players. A text that obeys it would let players change what others see.</summary>
    private const string Tag = "<size=60>";

    private readonly SteppedGame _game;
    private readonly List<string> _errors = [];
    /// <summary>
    /// A copy of the practice players made before their names are changed, from which Dispose
    /// restores them.
    /// </summary>
    private readonly Neighbour[] _neighbours = [.. Neighbour.All];

    public EachDialogTests()
    {
        Log.Written += Hear;
        // The names get their tag before the game is created, so no part of it starts with the
        // plain ones.
        foreach (var (i, neighbour) in _neighbours.Index()) Neighbour.All[i] = neighbour with { Name = Tag + neighbour.Name };
        _game = new();
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        _game.Dispose();
        _neighbours.CopyTo(Neighbour.All, 0);
    }

    [Fact]
    public void InTheHall()
    {
        _game.LogOn();
        // Some dialogs are only for nobles, and one is for members of a guild.
        _game.Server.Execute($"vip {HallDataMgr.Instance.m_accountData.m_pNickName} 5");
        HallRequests.JoinGuild.Send(Neighbour.Coral);
        _game.Pass(1);
        TryAll(static () => Define.goMainCamera, "VariableDialog/Empty_Dialog", static kind => kind.Reply != 0);
    }

    [Theory]
    [InlineData(GameServerServerLevel.Fish1)]
    [InlineData(GameServerServerLevel.Fish3D1)]
    public void AtATable(GameServerServerLevel level)
    {
        _game.LogOn();
        RoomEntry.Enter(new RoomChoice(GameServerKindID.Fish, level));
        _game.Play("wait Empty_SeatManager 20", "gone loading_canvas", "pause 1");
        TryAll(static () => Define.goFishCamera, "VariableDialog/Empty_PopDialogManager",
            static kind => kind.RoomReply != 0 || kind.Bundle == SeaRules.Current.Guides);
    }

    /// <summary>Tries the hall's dialogs that can also be opened at these tables.</summary>
    [Theory]
    [InlineData(GameServerKindID.LongHu, GameServerServerLevel.Undefined, "Text_Timer")]
    [InlineData(GameServerKindID.WhacMole, GameServerServerLevel.SmallGame1, "Empty_CaveManager")]
    public void InAnotherGame(GameServerKindID game, GameServerServerLevel level, string seen)
    {
        _game.LogOn();
        RoomEntry.Enter(new RoomChoice(game, level));
        _game.Play($"wait {seen} 20", "pause 1");
        TryAll(static () => Define.goFishCamera, "VariableDialog/Empty_PopDialogManager",
            static kind => kind is { Index: not HallButtonClick.None, RoomReply: not 0 });
    }

    private void TryAll(Func<SceneObject?> camera, string place, Func<HallPanelKind, bool> belongs)
    {
        var faults = new List<string>();
        foreach (var kind in HallPanelKind.All.Where(kind => kind.Component != null && belongs(kind) && !Unmade.Contains(kind.Template)))
        {
            // Searches afresh at each call. A dialog counts if its type or its template's name
            // fits.
            Dialog[] Open() =>
                [.. Scene.Find(place)!.GetAllBelow<Dialog>().Where(dialog => dialog.GetType() == kind.Component || dialog.Name == kind.Template)];

            // Cleared for each kind, so that an error is reported under the dialog that was being
            // tried when it was logged.
            _errors.Clear();
            ReceiveDialog.items.Add(new(1, 5));
            for (var twice = 0; twice < 2; twice++) Client.Ui.Dialogs.Open(kind);
            _game.Pass(0.6);
            // Inactive texts count too. Showing the tag as plain characters is no fault; Markup
            // has to be on as well.
            faults.AddRange(Scene.Find(place)!.GetAllBelow<Text>(inactiveToo: true).Where(static text => text.Markup && text.Value.Contains(Tag))
                .Select(text => $"{kind.Template}: {text.Name} obeys the formatting tags in a name"));
            // Exactly one may be open after two openings. Only then is it closed, three times in a
            // row without time passing in the game, so the later calls meet a dialog that has
            // already been told to close.
            if (Open() is not [var dialog]) faults.Add($"{kind.Template}: {Open().Length} are open instead of one");
            else
                for (var thrice = 0; thrice < 3; thrice++) Close(dialog);
            _game.Pass(0.6);
            if (Open().Length > 0) faults.Add($"{kind.Template}: does not close");
            // Closing a dialog may have opened another one.
            foreach (var other in Scene.Find(place)!.GetAllBelow<Dialog>().ToArray()) other.Object.DestroyNow();
            // A missing camera gives null, which counts as a fault just like a blurred picture.
            if (camera()?.GetComponent<Camera>() is not { IsBlurred: false }) faults.Add($"{kind.Template}: the picture stays blurred");
            faults.AddRange(_errors.Select(error => $"{kind.Template}: {error}"));
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));
    }

    private static void Close(Dialog dialog)
    {
        // Hall panels and room dialogs have different methods for closing; a dialog of neither
        // type fails at the cast.
        if (dialog is HallPanel panel) panel.OnClickExit();
        else ((RoomDialog)dialog).OnClickClose();
    }

    private void Hear(LogKind kind, string text, string stack)
    {
        if (kind == LogKind.Error) _errors.Add(text);
    }
}
