using Protocol;

namespace ClientTests.Asking;

/// <summary>Prepares a player for what he is about to do in a dialog.</summary>
internal interface IHall
{
    /// <summary>Runs a command on the server's console; USER stands for the player's name.</summary>
    void Tell(string command);

    /// <summary>Orders goods as the shop does, and pays.</summary>
    void Buy(Sale kind, int goods, int price);

    void Do(Protocol.Record deed);

    /// <summary>Joins the guild of a practice player who accepts everybody.</summary>
    void JoinGuild();
}
