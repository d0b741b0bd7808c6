namespace GameFrame;

/// <summary>Makes a data manager one of a game's own: it is created when that game starts.</summary>
/// <param name="autoSyn">The record follows the account: it lies in the user's folder and goes to the server.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ModelRegister(string gameName, bool autoSyn = true) : Attribute
{
    /// <summary>The game name that the managers of this game carry.</summary>
    public const string Game = "proj_zoqa";

    public string GameName { get; } = gameName;

    public bool AutoSyn { get; } = autoSyn;
}
