namespace GameFrame;

/// <summary>Registers a data manager for a game. It is created when that game starts.</summary>
/// <param name="autoSyn">Whether the record is saved in the folder of the player's account and synced with the server.</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ModelRegister(string gameName, bool autoSyn = true) : Attribute
{
    /// <summary>Name under which the managers of this game are registered.</summary>
    public const string Game = "proj_zoqa";

    public string GameName { get; } = gameName;

    public bool AutoSyn { get; } = autoSyn;
}
