using Client.Framework;

namespace Client.Boot;

public sealed partial class GameManager
{
    private void Init() => SendMsg(new HunkAssetRes(true, 19001, "login_prefab", "Empty_Login.prefab", 24006));
}
