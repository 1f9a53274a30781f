/*
 * Runs a small view in a stepped game and records each time its followers are called. The test
 * changes the account data while the view is shown, hidden and destroyed, and lets frames pass in
 * between, as changes are noticed only then.
 */
using Client.Framework;
using Client.Hall;
using Engine;

namespace ClientTests.Framework;

/// <summary>Views that follow the player's data notice changes by themselves, without a message.</summary>
public sealed class FollowTests : IDisposable
{
    private readonly SteppedGame _game = new();

    private static CAccountData Me => HallDataMgr.Instance.m_accountData;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void AViewShowsWhatHasChangedOnceAFrameAndOnlyWhileItIsSeen()
    {
        _game.LogOn();
        Me.SetPurse(gold: 1);
        var view = new SceneObject("Purse").AddComponent<Purse>();
        _game.Pass(0.1);
        // All four amounts are set before the next frame, so the view records 5 and none of those
        // between.
        for (var gold = 2; gold <= 5; gold++) Me.SetPurse(gold: gold);
        Me.m_pNickName = "新名字";
        _game.Pass(0.1);
        Assert.Equal([1, 5], view.Gold);
        Assert.Equal(1, view.Levels);

        // A hidden view records nothing, but catches up with one call when it is shown again.
        view.SetActive(false);
        Me.SetPurse(gold: 6);
        Me.m_MemberOrder++;
        _game.Pass(0.1);
        Assert.Equal([1, 5], view.Gold);
        view.SetActive(true);
        _game.Pass(0.1);
        Assert.Equal([1, 5, 6], view.Gold);
        Assert.Equal(2, view.Levels);

        view.Object.Destroy();
        Me.SetPurse(gold: 7);
        _game.Pass(0.1);
        Assert.Equal(3, view.Gold.Count);
    }

    private sealed class Purse : HallBase
    {
        public List<long> Gold { get; } = [];

        public int Levels { get; private set; }

        protected override void OnCreated()
        {
            // The first form also reacts to the purse; the second runs its action only when the
            // value it reads differs, so Levels stays at 1 while the gold changes.
            Follow(() => Gold.Add(Me.m_UserScore));
            Follow(() => Me.m_MemberOrder, () => Levels++);
        }
    }
}
