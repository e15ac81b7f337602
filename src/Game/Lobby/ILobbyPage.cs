/// <summary>A page of the lobby that brings itself up to date whenever its tab is chosen.</summary>
public interface ILobbyPage
{
    void Show();
}
