using System.Numerics;
using Client.Boot;
using Client.Framework;
using Engine;
using static Client.Games.GameWhacMole.WhacMoleDefine;

namespace Client.Games.GameWhacMole;

/// <summary>Coins that fly from a hole to the winner's seat, and the number that appears there.</summary>
public sealed class GoldManager : WhacMoleBase
{
    private const string Coin = "WhacCoinItem";
    private const string Number = "WhacCoinNumber";
    private const int BossHoles = 100;

    /// <summary>Positions at which the numbers appear: the horizontal one for other players, and the player's own.</summary>
    private const float OthersNumber = -364;
    private static readonly Vector3 OwnNumber = new(-540, -212, 0);

    private readonly Vector3[] CoinPosition = new Vector3[Seats];

    protected override void OnCreated() 
    {
        On(MoleMessages.DropCoins, CreateGoldItem);
        On(MoleMessages.ShowWonCoins, gain => ShowAddCoinAnimation(gain.value, gain.intValue));
    }

    protected override void OnFirstRun()
    {
        for (var seat = 0; seat < Seats; seat++) CoinPosition[seat] = GetHolon($"CoinNumberPosMove{seat}")!.LocalPosition;
        ObjectPool.GetSingleton().Load(WhacMoleFour.Bundle, "CoinItem", Coin);
        ObjectPool.GetSingleton().Load(WhacMoleFour.Bundle, "coinNumber", Number);
    }

    private void CreateGoldItem(MsgMoleDeadData dead)
    {
        var caves = CaveManager.Instance!;
        var from = dead.m_HoleID < BossHoles ? caves.GetType1PosById(dead.m_HoleID) : caves.GetType2PosById(dead.m_HoleID - BossHoles);
        for (var left = GlodCnt[dead.m_MoleId] - 1; left >= 0; left--)
        {
            var isLast = left == 0;
            Fly(from, dead.m_nChairId, () =>
            {
                if (isLast && dead.m_bNotify) ButtonManager.Instance?.Pay(dead.m_nChairId, dead.m_i64AttackScore);
            });
        }
    }

    /// <summary>Lets a coin fall out of the hole, jump three times, and fly to the seat.</summary>
    private void Fly(Vector3 from, int seat, Action landed)
    {
        if (Take(Coin, from) is not { } coin)
        {
            landed();
            return;
        }
        // Coins of other players are grey.
        coin.GetComponent<Image>()!.Material = seat == Self ? null : Material.Grey;
        var random = Host.Current.Random;
        var ground = from + new Vector3((random.NextSingle() * 300) - 150, random.NextSingle() * -100, 0);
        new Sequence()
            .Append(coin.TweenY(ground.Y, 0.1).Ease(Ease.InExpo))
            .Join(coin.TweenX(ground.X, 0.1).Ease(Ease.Linear))
            .Append(coin.TweenJump(ground, 70, 3, 0.5))
            .Interval(0.1 + (random.NextDouble() * 0.2))
            .Append(coin.TweenMove(CoinPosition[seat], 0.35))
            .OnComplete(() =>
            {
                ObjectPool.GetSingleton().RecoverObj(Coin, coin);
                landed();
            });
    }

    private void ShowAddCoinAnimation(long gain, int seat)
    {
        // The player's number is above their own seat. Others are beside the seat, so that they don't cover the name.
        var from = seat == Self ? OwnNumber : new Vector3(OthersNumber, CoinPosition[seat].Y - 10, 0);
        if (Take(Number, from) is not { } number) return;
        number.LocalScale = Vector3.One;
        number.GetComponent<Text>()!.Value = gain.ToString();
        new Sequence()
            .Append(number.TweenY(from.Y + 40, 0.7))
            .Join(number.TweenScale(1.5f, 0.7))
            .OnComplete(() => ObjectPool.GetSingleton().RecoverObj(Number, number));
    }

    private SceneObject? Take(string name, Vector3 at)
    {
        var obj = ObjectPool.GetSingleton().GetOut(name);
        obj?.SetParent(Object, keepWorld: false);
        obj?.LocalPosition = at;
        return obj;
    }
}
