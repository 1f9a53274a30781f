using Client.Boot;
using Client.Framework;

namespace Client.Room;

/// <summary>The session with one game server at a time.</summary>
public sealed partial class GameService : NetBase
{
    private const int m_nGameSocketID = 30000;

    public void SendSocket(int main, int sub, byte[]? bytes) => AppConst.Network.SendToSvr(m_nGameSocketID, main, sub, bytes);
}
