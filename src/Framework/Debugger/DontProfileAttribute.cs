namespace GameFrame;

/// <summary>Marks what watches the game: whoever counts the game's objects leaves out those below it.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DontProfileAttribute : Attribute;
