namespace GameFrame;

/// <summary>A component that shows something in the player's language.</summary>
public interface IUILang
{
    /// <summary>Updates the component to the current language.</summary>
    void Refresh();
}
