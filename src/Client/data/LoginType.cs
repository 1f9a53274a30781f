namespace Client.Hall;

/// <summary>How the player logged on.</summary>
public enum LoginType
{
    Load_Visitor = -1,
    Load_Account,
    Load_QQ,
    Load_WX,
    Load_Sina,
    Load_RenRen,
}
