using Client.Boot;
using Client.Framework;
using Client.Hall;
using Client.Net;
using Client.Room;
using Client.Tables;
using ClientTests.Boot;
using Engine;

namespace ClientTests.Boot
{
    public sealed class SceneTests : IDisposable
    {
        private readonly BundleFolder _folder = new();
        private readonly SceneOperation _scene;
        private readonly Stage _hall;
        private readonly Camera _camera;

        public SceneTests()
        {
            ComponentNames.Add(typeof(SceneTests).Assembly);
            BundleFolder.Pack("kit", ("looks.xml", "<looks/>"));
            BundleFolder.Pack("hall_prefab", ("Empty_Fish_Room.prefab", "<Object name='Empty_Fish_Room'/>"));
            BundleFolder.Pack("fish_prefab", ("Fish.prefab", """
                <Object name='Fish'><Object name='FishMainCamera_n'/><Object name='Empty_Fish'><Object name='Empty_PopDialogManager'/></Object></Object>
                """));
            BundleFolder.Pack("fish_redpackage_prefab");

            var boot = SceneObject.CreateCanvas("boot", Layer.RoomControls);
            boot.AddComponent<MsgCenter>().AddManagers();
            boot.AddComponent<AssetBundleManager>();
            boot.AddComponent<NetManager>();
            AppConst.gameList = boot.AddComponent<GameList>();
            AppConst.gameSvr = boot.AddComponent<GameService>();
            boot.AddComponent<RoomEntry>();
            boot.AddComponent<HallSession>();
            foreach (var tag in new[] { "GameRoom", "VariableDialog", "MainCamera" }) new SceneObject(tag) { Tag = tag };
            _camera = Scene.FindByTag("MainCamera")!.AddComponent<Camera>();
            _scene = new SceneOperation(boot);
            boot.AddComponent<Switch>().Scene = _scene;
            _hall = new SceneObject("hall").AddComponent<Stage>();
            SceneManager.Instance.Hall = _hall.Object;
            HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Hall;
            AppConst.GameRoomType = GameRoomType.Fish2DRoom;
            RoomEntry.Current = new RoomChoice(GameServerKindID.Fish, GameServerServerLevel.Fish3D1);
        }

        public void Dispose()
        {
            SceneManager.Instance.DestroyViews();
            HallDataMgr.Instance.m_loginSetting.m_bStartGame = GameState.Login;
            RoomEntry.Current = RoomChoice.None;
            _folder.Dispose();
        }

        private sealed class Switch : GameBase
        {
            [NotCopied]
            public SceneOperation Scene { get; set; } = null!;

            public override void ProcessEvent(MsgBase tmpMsg)
            {
                if (tmpMsg.msgId == 24009) Scene.AddRoom((HunkAssetResBack)tmpMsg);
                else if (tmpMsg.msgId == 24010) Scene.AddGame((HunkAssetResBack)tmpMsg);
            }

            protected override void OnCreated() => RegisterSelf(this, msgIds = [24009, 24010]);
        }

        [Fact]
        public void ARoomIsMadeOnceAndShownAgain()
        {
            _scene.EnterRoom(GameServerKindID.Fish);
            Assert.True(_hall.Object.Active);
            BundleFolder.PlayUntil(() => !_hall.Object.Active);
            var room = Scene.Find("GameRoom/Empty_Fish_Room")!;
            Assert.True(room.Active);

            _scene.ExitRoom();
            Assert.True(_hall.Object.Active && !room.Active);
            _scene.EnterRoom(GameServerKindID.Fish);
            Assert.True(!_hall.Object.Active && room.Active);
            Assert.Single(Scene.FindByTag("GameRoom")!.Children);
        }

        [Fact]
        public void ThePlayerStaysInTheHallWhenThereIsNothingToEnter()
        {
            _scene.EnterRoom(GameServerKindID.FishCash);
            _scene.EnterRoom(GameServerKindID.FishCrit);
            _scene.EnterGame(GameServerKindID.WhacMole);
            _scene.EnterGame(GameServerKindID.FishRedPackage);
            BundleFolder.PlayUntil(() => HallDataMgr.Instance.m_loginSetting.m_bStartGame == GameState.Hall);
            Assert.True(_hall.Object.Active && _camera.Enabled);
            Assert.Empty(Scene.FindByTag("GameRoom")!.Children);
        }

        [Fact]
        public void NothingStaysWhenThePlayerIsLoggedOff()
        {
            BundleFolder.Pack("login_prefab", ("Empty_Login.prefab", "<Object name='Empty_Login'/>"));
            _scene.EnterRoom(GameServerKindID.Fish);
            BundleFolder.PlayUntil(() => Scene.Find("GameRoom/Empty_Fish_Room") != null);
            _scene.EnterGame(GameServerKindID.Fish);
            BundleFolder.PlayUntil(() => Scene.Find("Fish") != null);

            SceneManager.Instance.ReturnToLogin();
            BundleFolder.PlayUntil(() => !_hall.IsAlive);
            Assert.Equal(GameState.Login, HallDataMgr.Instance.m_loginSetting.m_bStartGame);
            Assert.Empty(Scene.FindByTag("GameRoom")!.Children);
            Assert.Empty(Scene.FindByTag("VariableDialog")!.Children);
            Assert.Null(Scene.Find("Fish"));
            Assert.True(_camera.Enabled);
        }

        [Fact]
        public void AGameTakesTheScreenAndGivesItBack()
        {
            _scene.EnterGame(GameServerKindID.Fish);
            Assert.Equal(GameState.Game, HallDataMgr.Instance.m_loginSetting.m_bStartGame);
            BundleFolder.PlayUntil(() => Scene.Find("Fish") != null);
            Assert.False(_hall.Object.Active || _camera.Enabled);
            Assert.Equal("FishMainCamera_n", Define.goFishCamera?.Name);
            Assert.NotNull(Scene.Find("VariableDialog/Empty_PopDialogManager"));

            _scene.ExitGame();
            Assert.Null(Scene.Find("Fish"));
            Assert.Empty(Scene.FindByTag("VariableDialog")!.Children);
            Assert.True(_hall.Object.Active && _camera.Enabled);
        }

        [Fact]
        public void TheLevelThatWasChosenInAGameIsAskedForOnceWhenItEnds()
        {
            var asked = new SceneObject("ear").AddComponent<Ear>();
            AppConst.versionDic["android_appversion"] = AppConst.VERSION;
            AppConst.NextLevel = GameServerServerLevel.Fish3;
            _scene.ExitGame();
            AppConst.versionDic.Clear();
            Assert.Equal([(ushort)GameServerServerLevel.Fish3], asked.Levels);
        }

        private sealed class Ear : NetBase
        {
            public List<ushort> Levels { get; } = [];

            public override void ProcessEvent(MsgBase tmpMsg) => Levels.Add(((Msg<ushort, ushort, byte>)tmpMsg).value1);

            protected override void OnCreated() => RegisterSelf(this, msgIds = [15069]);
        }
    }

    public class Stage : Component, IView
    {
        public void Show() => SetActive(true);

        public void Hide() => SetActive(false);

        public void PlayBackgroundMusic()
        {
        }
    }
}

namespace ClientTests.GameFish
{
    public sealed class FishRoom : Stage;
}

namespace ClientTests.Fish3D
{
    public sealed class Fish : Component;
}
