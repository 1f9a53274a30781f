/*
 * Sets up the 3D fishing room by overriding hooks of the 2D room: which component types it
 * creates, which templates it loads, and which sounds and music it plays. OnCreated runs one
 * script hook, the base setup, the changes to camera and layout, and then the second script hook.
 * From then on the room reacts to messages, and a scene update refreshes the stars, coins and
 * cannons of the seats. The game music keeps itself going by scheduling its own next start.
 */
using Client.Hall;
using Client.Boot;
using Client.Fishing.GameFishRedPackage;
using Client.Framework;
using Engine;
using System.Numerics;
using System.Runtime.CompilerServices;
using static Protocol.CMD_FishRedPacketServer;
using Define = Client.Tables.Fish3D.Define;
using SFXResName = Client.Tables.Fish3D.SFXResName;

namespace Client.Fishing.Fish3D;

/// <summary>Root of the 3D fishing room: the 2D room with 3D fish, finer coordinates, and another background.</summary>
public sealed class Fish : GameFishRedPackage.Fish
{
    private const string Sounds = "fish3d_sound1";

    /// <summary>Components that the 3D room replaces by its own. Both rooms share the others.</summary>
    private static readonly Dictionary<Type, Type> Own = new()
    {
        [typeof(GameFishRedPackage.FishManager)] = typeof(FishManager),
        [typeof(GameFishRedPackage.BulletManager)] = typeof(BulletManager),
        [typeof(GameFishRedPackage.CrashManager)] = typeof(CrashManager),
        [typeof(GameFishRedPackage.TouchManager)] = typeof(TouchManager),
        [typeof(GameFishRedPackage.GoldManager)] = typeof(GoldManager),
        [typeof(GameFishRedPackage.EffectMananger)] = typeof(EffectMananger),
        [typeof(GameFishRedPackage.SeatManager)] = typeof(SeatManager),
        [typeof(GameFishRedPackage.ButtonManager)] = typeof(ButtonManager),
    };

    protected override void AddMessages()
    {
        base.AddMessages();
        // The button is also hidden while there is no configuration, because null differs from 1.
        On(RoomMessages.QuizOffered, () =>
        {
            if (FishDataMgrRedpackage.Instance.m_gameConfig?.nGameType != 1) QuizButton.Hide();
        });
        On<Msg<CMD_S_UpdateFish3DRedpacketData>>(RoomMessages.SceneUpdate, static m => OnUpdateScene(m.value));
    }

    public override void PlayGameMusic()
    {
        // FishManager calls this method too when a boss becomes visible. Cancelling the pending
        // repeat first keeps one chain of repeats; otherwise each extra call would add another
        // that restarts the music.
        CancelCalls(PlayGameMusic);
        SoundManager.PlayMusic($"{Sounds}/{Path.GetFileNameWithoutExtension(SFXResName.Music_Game[0])}{Drums}");
        CallAfter(SFXResName.Music_Game_Time[0], PlayGameMusic);
    }

    protected override void OnCreated()
    {
        UpdateFunctionsForward();
        base.OnCreated();
        AppConst.fishfishCamera?.Smooths = true;

        // Fish and bullets use finer coordinates than the screen.
        foreach (var layer in new[] { "Empty_FishManager", "Empty_BulletManager" })
            GetHolon(layer)?.LocalScale = new Vector3(Window.Least / Define.Screen, 1);

        // There is no collecting game above the news, and the space below it is needed for announcements.
        GetHolon("Empty_NewsPlace")?.OffsetAnchoredPositionY(44);
        UpdateFunctionsInBack();
    }

    // For scripts: called at the start and at the end of `OnCreated`.

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdateFunctionsForward()
    {
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    public void UpdateFunctionsInBack()
    {
    }

    /// <summary>
    /// Gives null for a sound that has no file in this list.
    /// </summary>
    protected override string? FileOf(FishSoundType sound) => sound switch
    {
        FishSoundType.Click => $"{Sounds}/sfx_click",
        FishSoundType.Coin => $"{Sounds}/sfx_getcoin",
        FishSoundType.Shoot1 => $"{Sounds}/sfx_shoot1",
        FishSoundType.Shoot2 => $"{Sounds}/sfx_shoot2",
        FishSoundType.Shoot3 => $"{Sounds}/sfx_shoot3",
        FishSoundType.PositionedBoom => $"{Sounds}/sfx_positionedBoom",
        FishSoundType.Through => $"{Sounds}/sfx_through",
        _ => null,
    };

    protected override string[] BundlesOfParts => ["fish_prefab", "fish3d_effect"];

    /// <summary>Ticket fish (kinds 59 to 65) share one model. Numbers from 100 on are the models of torpedoes.</summary>
    protected override void QueueLoads()
    {
        LoadTemplate("fish_prefab", "Fish3DItem.prefab", "FishItem");
        // Together with kinds 0 to 31 these are 51, 66, 69, 70, 84 to 93 and 100 to 104. File
        // names have at least two digits, so kind 5 loads 05.prefab. The pool name must come from
        // ModelOf, because FishItem takes models out and returns them under that name.
        int[] others = [51, 66, 69, 70, .. Enumerable.Range(84, 10), .. Enumerable.Range(100, 5)];
        foreach (var kind in Enumerable.Range(0, 32).Concat(others)) LoadTemplate("fish3d_image5", $"{kind:00}.prefab", FishItem.ModelOf(kind));
        // Registers the same file under seven names, so that each ticket fish finds its model by
        // its own kind.
        for (var kind = 59; kind <= 65; kind++) LoadTemplate("fish3d_image5", "59.prefab", FishItem.ModelOf(kind));
        LoadTemplate("fish_redpackage_prefab", "Image_Fouce.prefab", "Image_Fouce");
    }

    /// <summary>
    /// A part without an entry in Own keeps its type.
    /// </summary>
    protected override Type OwnOf(Type part) => Own.GetValueOrDefault(part, part);

    protected override void AddSea(string place) => Add<LaunchManager>(place);

    private static void OnUpdateScene(CMD_S_UpdateFish3DRedpacketData money)
    {
        if (SeatManager.Own is not { } seats) return;
        seats.SetStars(money._nDwUserRedPackageValue[Data.m_accountData.m_wChairID]);
        // The money is indexed by the server's chair, but the seats by their place on the screen,
        // so only the seat's index goes through Display.
        for (var chair = 0; chair < seats.m_listSeat.Count; chair++)
        {
            var seat = seats.m_listSeat[Display(chair)];
            seat.m_SeatData.m_nCoinNum = money._nDwUserGoldNum[chair];
            seat.UpdateCannonInfor();
        }
    }
}
