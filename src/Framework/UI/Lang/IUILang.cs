namespace GameFrame;

/// <summary>A component that shows something in the player's language.</summary>
public interface IUILang
{
    /// <summary>Shows it anew, in the language of the moment.</summary>
    void Refresh();
}
