/*
 * Runs the game of one table: the constructor ties client commands to methods, Enter and Leave
 * handle players, and Tick moves everything else forward. Fire takes the gold for a shot and adds
 * its cost to the chair's Staked; Hit spends that credit when a client reports the hit and decides
 * by chance whether Catch follows. Catch works out the winnings, pays them and tells the table in
 * a single record. Times are seconds on _now, which only Tick advances.
 */
using Protocol;
using static Protocol.CMD_FishRedPacketServer;
using static Protocol.CMD_FishServer;

namespace Server;

/// <summary>
/// The fishing game of one table: a sea that is never empty, four chairs that shoot at it, and odds that pay back a little less than shots cost.
/// </summary>
public sealed partial class FishingTable : TableGame
{
    private const int Game = 232;
    /// <summary>
    /// Stake from which a catch gives full experience. Below it, a fish of worth 7 at a stake of 50
    /// gives (350 + 0 to 99) / 100, so 3 or 4.
    /// </summary>
    private const int FullLesson = 100;

    /// <summary>Seconds that the fastest cannon needs for a shot, at least.</summary>
    private const double SecondsPerShot = 0.1;

    /// <summary>The longest time for which a line can hang before it is given up. All shots of that time then arrive at once.</summary>
    private const double LongestHitch = 30;

    /// <summary>Seconds between two heartbeat packets.</summary>
    private const double BeatSeconds = 5;
    private const double QuietBeatSeconds = 20;

    /// <summary>
    /// The index is the chair number. Begin and Leave replace the objects, so nothing should hold
    /// on to one for longer than a call.
    /// </summary>
    private readonly Chair[] _chairs = [new(), new(), new(), new()];
    /// <summary>
    /// Expected in rising order: SendConfig takes the first as the least and the last as the
    /// greatest, and Suitable searches from the end.
    /// </summary>
    private readonly int[] _multiples;

    private RoomKind Kind => Table.Room.RoomKind;

    /// <summary>Gold that a shot of multiple 1 costs.</summary>
    private int Coin => Kind.Unit;

    private double _now;
    /// <summary>
    /// Set wherever balances change without the clients knowing; Tick then sends all of them once
    /// and clears it.
    /// </summary>
    private bool _moneyChanged;
    private double _nextBeat;

    public FishingTable(Table table)
        : base(table)
    {
        _collectingGame = Kind.Beside;
        // Spreads the backgrounds over the tables: table 7 starts with 7 % 4 = 3 in the 3D levels
        // and with 7 % 3 = 1 elsewhere.
        _sea = table.ID % (IsDeep ? 4 : 3);
        _multiples = Kind.Multiples;
        On<CMD_C_UserFire>(Fire);
        On<CMD_C_CatchFish>(Hit);
        On<CMD_C_CatchSweepFish>(Explode);
        On<CMD_C_FishLeaveScene>((_, fish) => _fish.Remove(fish.nLeaveFishID));
        On(TableCommand.AskPlayers, seat => SendStatus(seat, TableCommand.Players));
        On(TableCommand.AnswerPing, static _ => { });
        On<CMD_C_AutoFire>(StopFreeFire);

        // Cannons, skills and torpedoes
        On(TableCommand.RaiseCannon, UpgradeGun);
        On<CMD_C_Equip>(Equip);
        On<CMD_C_Uer_Property>(UseItem);
        On(TableCommand.AskGods, TellGods);
        // The same packet type as for items; only the sub-command tells a call to a god from the
        // use of an item.
        On<CMD_C_Uer_Property>(TableCommand.CallGod, CallGod);
        On(TableCommand.AimTorpedo, Aim);
        On(TableCommand.FireNuclearTorpedo, FireMissile);

        // Prizes besides fish
        On(TableCommand.OpenShell, OpenShell);
        On<CMD_C_SeeHappyEnd>(SeeGameEnd);
        On<CMD_C_UserHitAwardIndex>(Search);
        On(TableCommand.TakeRelief, GiveRelief);
        On(TableCommand.TakeRedPacket, OpenRedPacket);
        On(TableCommand.DrawCash, DrawCash);
        On(TableCommand.ExchangeCash, ExchangeCash);
        On(TableCommand.AskReward, TellStaying);
        On<CMD_C_GetOnlineAward>(TakeReward);
        On(TableCommand.AskPigWinners, TellPigWinners);

        // Collections
        On<CMD_C_ChangeJade>(ChangeJade);
        On<CMD_C_ChangeFlower>(ChangeFlowers);
        On<CMD_C_OpenBox>(OpenBoxes);
        On<CMD_C_Discard>(DropStone);
        On(TableCommand.ExchangeGems, ChangeStones);
        On(TableCommand.ThrowDice, ThrowDice);
    }

    /// <summary>
    /// Can run again for a seat that has already played, and then leaves the robots and the sea as
    /// they are. The steps go from the table's state to the player's own offers, and the others
    /// hear of the player last.
    /// </summary>
    public override void Enter(Seat seat)
    {
        // Must be read before HasPlayed is set in the next line.
        var isNew = !seat.HasPlayed;
        seat.HasPlayed = true;
        EndAim(seat.Chair, except: seat); // The client starts without an aimed torpedo.
        if (isNew) Dismiss(seat.Chair);
        // Only a newcomer with no other player at the table starts it afresh; otherwise the fish
        // of those already playing would vanish.
        if (isNew && Table.Players.All(s => s == seat)) Begin(seat.Chair);
        BeginRound(seat);
        // Some rooms have clients that want the status before the configuration. It is sent once
        // in either case, here or further down.
        if (Table.Room.Has(Habits.StateFirst)) SendStatus(seat);
        SendConfig(seat);
        SendGunInfo(seat);
        if (!Table.Room.Has(Habits.StateFirst)) SendStatus(seat);
        TellPiranhas(seat);
        SendFish(seat);
        SendTide(seat);
        if (GodCall() is { } call) seat.Send(call);
        StartStaying(seat);
        TellTreasures(seat);
        if (!IsDeep)
        {
            TellCash(seat);
            TellRedPacket(seat, isNew);
        }
        seat.Send(Game, TableCommand.SceneKnown);
        // NoChair keeps this freeze from ending when a player leaves, since Leave only ends the
        // skills of its own chair.
        if (isNew && Table.Room.Has(Habits.Uncaused)) Start(NoChair, new Skill(Goods.Freeze.Item, 2), 0);
        StartFreeFire(seat);
        TellArrival(seat.Chair);
    }

    /// <summary>
    /// The free fire and an open prize are settled first, because they are kept in the Chair object
    /// that is replaced afterwards. A robot may take the chair after 3 to 8 seconds.
    /// </summary>
    public override void Leave(Seat seat)
    {
        KeepFreeFire(seat);
        PayPrize(seat.Chair);
        _chairs[seat.Chair] = new Chair { RobotComes = _now + 3 + (Luck.NextDouble() * 5) };
        EndSkills(s => s.Chair == seat.Chair);
    }

    public override void Tick(TimeSpan passed)
    {
        _now += passed.TotalSeconds;
        // Comes before the test of IsFrozen, so that a freeze that ends now lets the fish move in
        // this same tick.
        EndSkills(s => s.End <= _now);
        EndAims();
        PayRobotsPrizes();
        EndGod();
        EndFreeFire();
        PlayPiranhas();
        WatchStaying(passed.TotalSeconds);
        if (!IsFrozen)
        {
            Swim();
            TurnTide();
        }
        else
        {
            // While the sea is frozen, neither fish nor tides advance; Postpone gets the time that
            // passed instead.
            Postpone(passed.TotalSeconds);
        }
        PlayRobots();
        OfferRelief();
        if (_now >= _nextBeat)
        {
            _nextBeat = _now + (Table.Room.IsQuiet ? QuietBeatSeconds : BeatSeconds);
            Table.Send(new CMD_S_SvrHeartInfo());
        }
        OfferUpgrades();
        TakeBackEquipment();
        // Last, so that all changes of this tick go out in one packet.
        if (!_moneyChanged) return;
        _moneyChanged = false;
        SendMoney();
    }

    /// <summary>Prepares an empty table for its first player: new fish, and robots in other chairs.</summary>
    private void Begin(int chair)
    {
        _running.Clear();
        _tide = null;
        _god = null;
        _piranhas = null;
        _bites.Clear();
        // The clock keeps running when a table starts again, so the due times are set relative to
        // _now.
        _nextTide = _now + 150;
        _nextBoss = _now + 20;
        _nextVisit = _now + 40;
        Fill();
        // All chairs are renewed before robots sit down, or the new robots would be lost.
        // WantsRobot is asked again for each chair.
        for (var i = 0; i < Table.Chairs; i++) _chairs[i] = new Chair();
        for (var other = 0; other < Table.Chairs; other++)
            if (other != chair && WantsRobot) _chairs[other].Robot = NewRobot();
    }

    // ---- shots and catches

    private void Fire(Seat seat, CMD_C_UserFire shot)
    {
        var bullets = Math.Clamp((int)shot.wBulletCount, 1, 7);
        // Piercing cannons show several bullets, but only one of them can hit and is paid.
        var paid = seat.Player.Cannon is 1 or 128 ? 1 : bullets;
        // Multiple 10 with a Coin of 100, factor 3, 3 paid bullets and Rage costs 10 * 100 * 3 * 3
        // * 2 = 18,000. A factor of 0 counts as 1.
        var cost = (long)shot.bullet_mulriple * Coin * Math.Max(1, shot.game_mulriple) * paid * (HasSkill(seat.Chair, Goods.Rage.Item) ? 2 : 1);
        var chair = _chairs[seat.Chair];
        // A free shot takes no gold, but its full cost is still credited to Staked below, so its
        // hits win as usual.
        var price = chair.FreeUntil > _now ? 0 : cost;
        // CanHaveFired must stay last: it books the time of the shot when it agrees, and a shot
        // refused for another reason mustn't use up any.
        if (!_multiples.Contains(shot.bullet_mulriple) || !MayPlay(seat.Player, shot.game_mulriple) || price > seat.Player.Gold || !CanHaveFired(chair))
        {
            SendMoney();
            return;
        }
        seat.Player.Gold -= price;
        // Kept in gold and not as a multiple, so that Suitable can find the same price at a table
        // with another Coin.
        seat.Player.LastStake = shot.bullet_mulriple * Coin;
        chair.Times = shot.game_mulriple;
        Charge(seat, cost);
        if (!IsDeep) CountShotForCash(seat);
        NoteShots(seat.Player, bullets, cost);
        // The credit from which Hit takes the cost of each hit. ShotSinceBite, by contrast, counts
        // only gold that was really paid.
        chair.Staked += cost;
        chair.ShotSinceBite += price;
        _moneyChanged = true;
        Table.Send(new CMD_S_UserFire
        {
            bullet_idArray = shot.BulletId,
            chair_id = seat.Chair,
            angle = shot.angle,
            bullet_mulriple = shot.bullet_mulriple,
            game_mulriple = shot.game_mulriple,
            lock_fishid = shot.lock_fishid,
            wBulletCount = (ushort)bullets,
            wFireType = (byte)Barrels(shot.bullet_mulriple),
            mFortLevel = shot.fortLevel,
            i64GunType = seat.Player.Cannon,
            bScatterloa = bullets == 3,
            bViolent = HasSkill(seat.Chair, Goods.Rage.Item),
        }, except: seat);
    }

    /// <summary>Whether a cannon can have fired as many shots as have arrived, this one included.</summary>
    private bool CanHaveFired(Chair chair)
    {
        // FiredUntil moves on by 0.1 seconds per accepted shot and mustn't pass _now. At time 100,
        // a value of 99.95 would become 100.05, so the shot is refused. After a long pause it is
        // lifted to 70, which leaves room for about 300 shots at once.
        var until = Math.Max(chair.FiredUntil, _now - LongestHitch) + SecondsPerShot;
        if (until > _now) return false;
        chair.FiredUntil = until;
        return true;
    }

    /// <summary>Clients report their own hits. The first client that is ready also reports those of the robots.</summary>
    private void Hit(Seat seat, CMD_C_CatchFish hit)
    {
        // A chair number outside the array finds no robot and ends here, before it is used as an
        // index below.
        if (hit.chair_id != seat.Chair && (_chairs.ElementAtOrDefault(hit.chair_id)?.Robot == null || Table.Players.First(s => s.IsReady) != seat)) return;
        var chair = _chairs[hit.chair_id];
        var stake = (long)hit.bullet_mulriple * Coin * Math.Max(1, chair.Times);
        // Rage doubles what a hit uses up, while the chance and the winnings of ordinary fish are
        // worked out from the single stake.
        var cost = stake * (HasSkill(hit.chair_id, Goods.Rage.Item) ? 2 : 1);
        if (stake <= 0 || !_multiples.Contains(hit.bullet_mulriple)) return;
        // Each fish that is still in the sea costs one hit, and unknown IDs cost nothing. With
        // 5,000 staked and a cost of 2,000, the first two fish are tried and the third ends the
        // loop with 1,000 left.
        foreach (var id in hit.fishs_Id.Take(20))
        {
            if (!_fish.TryGetValue(id, out var fish)) continue;
            if (chair.Staked < cost) return;
            chair.Staked -= cost;
            if (IsDeep && fish.Species.Kind == Species.SuperBoss) HitSuperBoss(hit.chair_id, fish, cost);
            else if (fish.ID == _piranhas?.Boss) HitPiranhaBoss(hit.chair_id, fish, stake, cost);
            else if (Luck.NextDouble() < Chance(hit.chair_id, fish.Species, stake)) Catch(hit.chair_id, fish, stake * fish.Species.Worth);
            else if (fish.Species is { Kind: Species.SwellingKind, Worth: < 300 }) Swell(fish);
        }
    }

    /// <summary>The super boss is never caught: one hit in 16 wins some gold, and one in 400 a large amount.</summary>
    private void HitSuperBoss(ushort chair, Fish fish, long stake)
    {
        // The two draws are independent, so one hit can win both. On average they bring 75 / 400 +
        // 11.5 / 16, about 0.91 of the stake. Hit passes the cost here, so Rage raises these
        // amounts.
        if (Luck.Next(400) == 0) PayJackpot(chair, fish, stake * Luck.Next(50, 101));
        if (Luck.Next(16) == 0) StrikeGold(chair, fish, stake * Luck.Next(3, 21));
    }

    /// <summary>
    /// Pays for a hit without removing the fish, which swims on.
    /// </summary>
    private void StrikeGold(ushort chair, Fish fish, long score)
    {
        Pay(chair, score);
        _moneyChanged = true;
        Table.Send(new CMD_S_HitPiranhaBoss { wChairID = chair, nFishID = fish.ID, lHitScore = score });
    }

    /// <summary>
    /// Called when a hit on such a fish misses. The copy made by "with" raises the worth of this
    /// one fish, say from 240 to 245, and leaves the species itself unchanged for others.
    /// </summary>
    private void Swell(Fish fish)
    {
        var worth = fish.Species.Worth + 5;
        _fish[fish.ID] = fish with { Species = fish.Species with { Worth = worth } };
        Table.Send(new CMD_S_HitFishPengZhang { fish_id = fish.ID, fish_mulriple = worth });
    }

    public ushort FirstChair => Table.Players.First().Chair;

    /// <summary>Console command: the chair catches the oldest fish of this kind with a stake of 1,000 gold.</summary>
    public void Catch(ushort chair, int kind)
    {
        if (_fish.Values.FirstOrDefault(f => f.Species.Kind == kind) is not { } fish) return;
        if (IsDeep && kind == Species.SuperBoss) PayJackpot(chair, fish, 100_000);
        else Catch(chair, fish, fish.Species.Worth * 1000L);
    }

    private void Catch(ushort chair, Fish fish, long score)
    {
        var player = Table[chair]?.Player;
        // Callers pass the stake times the worth, so the division gives the stake back exactly. It
        // must come before the bonus is added.
        var stake = score / fish.Species.Worth;
        var bonus = GoldBonus(chair);
        score = With(bonus, score);
        // Trigger takes over for bombs, and the fish is still in the sea when it is called.
        if (fish.Species.IsBomb)
        {
            Trigger(chair, fish, score);
            return;
        }
        _fish.Remove(fish.ID);
        var diamonds = fish.Species.Worth >= 30 && Luck.Next(3) == 0 ? Luck.Next(1, 4) : 0;
        // The steps below fill in this record bit by bit, and it is sent only after the last of
        // them.
        var record = new CMD_S_CatchFish
        {
            table_id = Table.ID,
            chair_id = chair,
            fish_id = fish.ID,
            fish_kind = fish.Species.Kind,
            fish_igot = diamonds,
            nAwardCard = fish.Species.HasTickets ? TicketsOn(fish.Species) : 0,
            i64BossFishScore = Blows(fish, score),
        };
        if (fish.ID == _piranhas?.Boss) SmallPiranhas.ToArray().CopyTo(record.nDieFishID, 0);
        var isGame = IsGame(fish.Species.Kind);
        // The score of a game isn't passed to Pay here. It is added to the balance in the record
        // further down, so the client already sees the total.
        if (isGame) score = SettleGame(record, With(bonus, stake));
        else
        {
            // The wheels replace the score, so they must turn before it is paid and written to the
            // record.
            if (!IsDeep && fish.Species.Kind >= FirstGod) score = SpinWheels(record, With(bonus, stake));
            Pay(chair, score);
            // Clients don't take the balance from the catch of a flower.
            _moneyChanged |= fish.Species.Flower > 0;
        }
        record.fish_score = score;
        (record.user_packscore, record.fBoxValue) = (EnergyOf(chair), BoxesOf(chair));
        if (TakesCriticalHits(fish.Species)) TryCriticalHit(record, fish.Species.Worth, stake);
        TryPig(record, fish.Species.Worth, stake);
        CountTowardsSearch(chair, fish, score);
        Drop(record, fish.Species, stake);
        if (IsDeep) LeaveItems(record, fish.Species, stake);
        if (player != null)
        {
            player.Diamonds += diamonds;
            player.RedPackets += record.nAwardCard;
            GiveFishPoints(player, score);
            // The rebate is 2 %. The random part makes up for rounding down, which small catches would suffer from.
            player.Rebate += (score + Luck.Next(50)) / 50;
            NoteCatch(player, fish.Species, score);
            // A catch drops at most one item.
            if (record.nPropertyCount == 0 && player.FindRelic(more: Drops(stake * fish.Species.Worth, ActivityCentre.Token)) is > 0 and var relic)
            {
                player.Earn(relic, 1);
                (record.nGoodID, record.nPropertyCount) = (relic, 1);
            }
        }
        else if (_chairs[chair].Robot is { } robot)
        {
            robot.Diamonds += diamonds;
            robot.RedPackets += record.nAwardCard;
        }
        // A game has no fixed worth, so its multiple is worked back from the score and the stake.
        TellCatch(record, fish.Species, stake, isGame ? (int)(score / With(bonus, stake)) : fish.Species.Worth);
        // Balances are read only now, after winnings and diamonds have been booked.
        record.i64UserFishScore = GoldOf(chair) + (isGame ? score : 0);
        record.i64MatchScore = RoundOf(chair);
        record.i64UserIngot = DiamondsOf(chair);
        record.lRedPackage = RedPacketsOf(chair) + (isGame ? _chairs[chair].Prize?.Tickets ?? 0 : 0);
        Table.Send(record);
        if (player == null) return;

        // Shots below 100 gold give less experience: the gifts for new levels must not be worth more than the shots.
        Learn(Table[chair]!, ((fish.Species.Worth * Math.Min(stake, FullLesson)) + Luck.Next(FullLesson)) / FullLesson);
    }

    /// <summary>
    /// Only books the gold; callers tell the clients, through _moneyChanged or their own packet.
    /// With nobody on the chair, nothing happens.
    /// </summary>
    private void Pay(int chair, long score)
    {
        if (Table[chair] is { } seat)
        {
            seat.Player.Gold += score;
            NotePoints(seat.Player, score);
            NoteRound(seat, score);
        }
        else if (_chairs[chair].Robot is { } robot)
        {
            robot.Gold += score;
            robot.Round += score;
        }
    }

    /// <summary>In the boss scene, the bosses 37 and 39 pay in several parts.</summary>
    private long[] Blows(Fish fish, long score)
    {
        // Zeros throughout mean that the fish pays in one sum.
        var blows = new long[12];
        if (!IsBossScene || fish.Species.Kind is not (37 or 39)) return blows;
        // Two to four parts, with the remainder in the first: 1,000 in three parts gives 334, 333
        // and 333.
        var count = Luck.Next(2, 5);
        for (var i = 0; i < count; i++) blows[i] = score / count;
        blows[0] += score % count;
        return blows;
    }

    private long GoldOf(int chair) => Table[chair]?.Player.Gold ?? _chairs[chair].Robot?.Gold ?? 0;

    private long DiamondsOf(int chair) => Table[chair]?.Player.Diamonds ?? _chairs[chair].Robot?.Diamonds ?? 0;

    /// <summary>
    /// Robots and empty chairs have no energy. In the 3D levels it is counted separately for each
    /// level.
    /// </summary>
    private long EnergyOf(int chair) => Table[chair]?.Player is not { } player ? 0
        : IsDeep ? player.EnergyIn3D.GetValueOrDefault(Kind.Level) : player.Earned.Energy;

    /// <summary>
    /// The 3D levels keep their own earnings, so progress there doesn't count at the other tables,
    /// nor the other way round.
    /// </summary>
    private Earnings EarnedBy(Player player) => IsDeep ? player.EarnedIn3D : player.Earned;

    private float RedPacketsOf(int chair) => (float?)Table[chair]?.Player.RedPackets ?? _chairs[chair].Robot?.RedPackets ?? 0;
}
