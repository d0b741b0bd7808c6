namespace Zoqa.Config;

/// <summary>What an online parameter says, read from its text.</summary>
public class OnLineConfigDataBase
{
    /// <summary>Whether the feature is switched on.</summary>
    public bool isOpen;

    /// <summary>The name of the parameter; empty when the game does not know it.</summary>
    public string key = "";
}
