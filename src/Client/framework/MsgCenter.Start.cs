using Client.Boot;
using Client.Hall;
using Client.Net;

namespace Client.Framework;

public sealed partial class MsgCenter
{
    /// <summary>Adds everything that lives as long as the client, in the order in which they need each other.</summary>
    public void StartClient()
    {
        AddManagers();
        AddComponent<AssetBundleManager>();
        AddComponent<NetManager>();
        AppConst.gameList = AddComponent<GameList>();
        AddComponent<GameManager>();
    }
}
