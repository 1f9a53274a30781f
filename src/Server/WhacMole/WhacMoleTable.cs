using static Protocol.CMD_WhacMoleServer;

namespace Server;

/// <summary>
/// Whack-a-mole: four hammers over one field of holes. The strikes of all players together call the boss, and beating it opens a scene
/// with boxes for everybody.
/// </summary>
public sealed partial class WhacMoleTable : TableGame
{
    private const int Game = 232;

    /// <summary>Number of strikes, by all players together, that calls the boss.</summary>
    private const int BossTask = 300;

    private const int BossSeconds = 60;
    private const int BoxSeconds = 25;
    private const int FrostSeconds = 8;
    private const int Middle = 5;

    // Seconds in which clients show the banner of the next scene, the countdown to the boss, and the beaten boss.
    private const double ShowsBanner = 2.2;
    private const double CallsBoss = 3 + ShowsBanner;
    private const double BeatsBoss = 8.2 + ShowsBanner;

    private static readonly int[] HammerPrices = [100, 500, 1_000, 5_000, 10_000];

    private readonly MoleField _field;
    private readonly HashSet<Seat> _here = [];

    private double _now;
    private int _progress;
    private int _lastScene;

    /// <summary>Whether the first moles of the scene still have to come up.</summary>
    private bool _opening;
    private double _opens;
    private double _ends;
    private double _thaws;
    private double _nextStir;
    private bool _nextStrikeHits;

    public WhacMoleTable(Table table)
        : base(table)
    {
        _field = new MoleField(Luck);
        On(99, SendConfig);
        if (table.Room.Has(Habits.Eager)) On(102, SendScene);
        On<CMD_PM_C_AttackMole>(Strike);
        On<CMD_PM_C_OpenBox>(OpenBox);
    }

    public override void Enter(Seat seat)
    {
        // A player who only lost the connection finds the table as it was.
        var isNew = _here.Add(seat);
        if (isNew && _here.Count == 1) Begin();
        _robots[seat.Chair] = null;
        SendConfig(seat);
        SendScene(seat);
        if (isNew) Table.Send(Arrival(seat.Chair), except: seat);
    }

    public override void Leave(Seat seat)
    {
        _here.Remove(seat);
        Table.Send(new CMD_PM_S_UserAction { wChairID = seat.Chair, szNickName = seat.Player.NickName }, except: seat);
        _robotComes[seat.Chair] = _now + 3 + (Luck.NextDouble() * 5);
    }

    public override void Tick(TimeSpan passed)
    {
        _now += passed.TotalSeconds;
        PlayRobots();
        if (_now < _opens) return;
        if (_now >= _ends)
        {
            Table.Send(new CMD_PM_S_SceneEnd { AttackProgress = _progress });
            Change(MoleField.Meadow, ShowsBanner, 0);
            return;
        }
        if (_thaws > 0 && _now >= _thaws)
        {
            _thaws = 0;
            Table.Send(Game, 103);
        }
        if (_now < _nextStir) return;
        _nextStir = _now + 0.5;
        SendMoles();
    }

    /// <summary>
    /// Console command: a mole of this kind comes up in the middle of the field, and the next strike of a player surely beats the mole it hits.
    /// With 14, the next strike calls the boss.
    /// </summary>
    public void Bring(int kind)
    {
        if (kind == MoleKind.Boss && _field.Scene == MoleField.Meadow)
        {
            _progress = BossTask - 1;
            return;
        }
        _nextStrikeHits = true;
        if (kind == MoleKind.Boss) return;
        _field.Put(Middle, MoleKind.All[kind], _now + 60);
        SendMoles([Middle]);
    }

    private void Begin()
    {
        _progress = 0;
        Change(MoleField.Meadow, 0, 0);
        Array.Clear(_robots);
        for (var chair = 0; chair < Table.Chairs; chair++) _robots[chair] = NewRobot();
    }

    private void Change(int scene, double pause, int seconds)
    {
        _lastScene = _field.Scene;
        _field.Begin(scene);
        _opening = true;
        _opens = _now + pause;
        _ends = seconds == 0 ? double.PositiveInfinity : _opens + seconds;
        _thaws = 0;
    }

    private void SendMoles()
    {
        var changed = _field.Stir(_now);
        if (changed.Count > 0 || _opening) SendMoles(changed);
        _opening = false;
    }

    private void SendMoles(List<int> changed)
    {
        var moles = new CMD_PM_S_SendMole { wSceneType = (ushort)_field.Scene, bReset = _opening, wLastSceneType = (ushort)_lastScene };
        foreach (var hole in changed)
        {
            moles.bRefresh[hole] = true;
            (moles.nHoleMoleInfo[hole], moles.nRandMoleInfo[hole]) = Shown(hole);
        }
        Table.Send(moles);
    }

    private (int Mole, int Carrier) Shown(int hole) => (_field[hole]?.Kind.ID ?? 0, _field[hole]?.Carrier?.ID ?? 0);

    // ---- strikes

    private void Strike(Seat seat, CMD_PM_C_AttackMole request)
    {
        var hammer = Array.IndexOf(HammerPrices, request.nBaseScore);
        var gold = seat.Player.Gold;
        // A player who strikes fast hasn't seen yet what his last strikes cost. While he can pay for another hammer, he isn't stopped by a text.
        var refusal = hammer < 0 ? "没有这把锤子！" : gold < HammerPrices[0] ? "金币不足！" : "";
        if (refusal != "" || gold < request.nBaseScore || !Strike(seat.Chair, hammer, request.nHoleID))
            seat.Send(new CMD_PM_S_AttackResult { wChairID = seat.Chair, szMessage = refusal });
    }

    /// <summary>Returns false if there is no mole in the hole. Such a strike costs nothing.</summary>
    private bool Strike(int chair, int hammer, int hole)
    {
        var surely = _nextStrikeHits && Table[chair] != null;
        if (_now < _opens || _field.Strike(hole, _now, surely) is not { } blow) return false;
        if (surely) _nextStrikeHits = false;
        var stake = HammerPrices[hammer];
        var (mole, scene) = (blow.Mole, _field.Scene);
        var isBox = blow.Dies && mole.Kind.ID == MoleKind.Box;
        var won = isBox ? 0 : (long)stake * blow.Won;
        Pay(chair, won - stake);
        if (Table[chair]?.Player is { } player)
        {
            if (blow.Dies) player.Diary.Note(Deed.Moles);
            NotePoints(player, won);
        }
        if (blow.Dies && News.OfMole(mole.Kind.ID) is { } luck) TellLuck(chair, luck, stake, blow.Won);
        if (isBox && Table[chair]?.Player is { } finder) finder.MoleBoxes[hammer]++;

        var result = new CMD_PM_S_AttackResult
        {
            bAttackSuccess = true,
            wChairID = (ushort)chair,
            wSceneType = (ushort)scene,
            bMoleDie = blow.Dies,
            nHoleID = hole,
            nMoleID = mole.Kind.ID,
            nBaseScore = stake,
            i64AttackScore = won,
            i64BaseMoleScore = (long)stake * (mole.Carrier?.Worth ?? mole.Kind.Worth),
            nBoxCount = Table[chair]?.Player.MoleBoxes[hammer] ?? 0,
            nLevelIndex = hammer,
            cbRandNum = blow.Dice,
            nFuntionCount = blow.Others.Length,
            bFrost = blow.Dies && mole.Kind.ID == MoleKind.Ice,
            nFrostTime = FrostSeconds,
            UserScore = GoldOf(chair),
        };
        blow.Others.CopyTo(result.nFuntionHoleID, 0);
        if (result.bFrost)
        {
            _thaws = _now + FrostSeconds;
            _field.Freeze(FrostSeconds);
        }

        if (scene == MoleField.Meadow && ++_progress >= BossTask)
        {
            _progress = 0;
            Announce(result, MoleField.BossField, CallsBoss, BossSeconds);
        }
        else if (scene == MoleField.BossField && blow.Dies && mole.Kind.ID == MoleKind.Boss)
        {
            Announce(result, MoleField.BoxScene, BeatsBoss, BoxSeconds);
        }
        result.nAttackProgress = _progress;
        Table.Send(result);
        return true;
    }

    /// <summary>Counts gold won from moles and boxes for the contest.</summary>
    private static void NotePoints(Player player, long gold) => player.Diary.Note(Deed.MolePoints, VipLevel.ContestPoints(player, gold));

    private void Announce(CMD_PM_S_AttackResult result, int scene, double pause, int seconds)
    {
        (result.bSwitchScene, result.wNextScene, result.wSceneTime) = (true, (ushort)scene, (ushort)seconds);
        Change(scene, pause, seconds);
    }

    private void OpenBox(Seat seat, CMD_PM_C_OpenBox request)
    {
        var player = seat.Player;
        var hammer = Array.IndexOf(HammerPrices, request.nBaseScore);
        if (hammer < 0 || player.MoleBoxes[hammer] == 0)
        {
            seat.Send(new CMD_PM_S_OpenBox { nResultID = 1, szDescribeString = "这把锤子还没有赢得宝箱，快去敲宝箱鼠吧！" });
            return;
        }
        player.MoleBoxes[hammer]--;
        var won = (long)HammerPrices[hammer] * _field.OpenBox();
        player.Gold += won;
        NotePoints(player, won);
        seat.Send(new CMD_PM_S_OpenBox
        {
            i64ResultScore = won,
            CurUserScore = player.Gold,
            wGameLevel = (ushort)hammer,
            nCurrentBoxCount = player.MoleBoxes[hammer],
        });
        Table.Send(new CMD_PM_S_UpdateScore { wChairID = seat.Chair, lUserScore = player.Gold }, except: seat);
    }
}
