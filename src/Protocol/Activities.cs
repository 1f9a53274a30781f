namespace Protocol;

/// <summary>Ids of the activities in the activity centre, and of the festivals.</summary>
public static class Activities
{
    public const int DragonHunt = 1, FirstPay = 2, DragonEggs = 3, TicketLottery = 4, WealthReels = 5, FamilyDinner = 6, DoublePacks = 7, Zodiac = 8,
        Mining = 9;
    public const int NobleWheel = 10, DailyBox = 11, CannonGoals = 12, LevelGoals = 13, SeaBeasts = 14, LightBoard = 15, SeaCampaign = 16, Capsules = 17,
        Pearls = 18, LuckyNumber = 19;
    public const int Blessings = 20, Recharges = 22, LuckyWheel = 23, Treasure = 24, Aquarium = 26, Referral = 27, Dumplings = 28, FortuneCards = 29;
    public const int Marbles = 30, Guide = 31, Roses = 32, MidAutumn = 33, Bunting = 34, Saints = 35;
    public const int OnlinePresent = 100, SuperGifts = 150, LuckyBags = 152;
}
