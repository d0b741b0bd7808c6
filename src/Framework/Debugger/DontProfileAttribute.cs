namespace GameFrame;

/// <summary>Marks components of the developer tools. Their objects are not counted as objects of the game.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class DontProfileAttribute : Attribute;
