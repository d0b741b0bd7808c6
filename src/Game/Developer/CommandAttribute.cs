namespace Zoqa.Developer;

/// <summary>
/// Makes a static method a developer command. The parameters of the method are the arguments of the command. The method can
/// return a text that says why nothing was done.
/// </summary>
/// <param name="group">A name from <see cref="CommandGroup"/>.</param>
/// <param name="label">The label in English. The Chinese one is in content/data/Developer/Chinese.json.</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class CommandAttribute(string group, string label) : Attribute
{
    public string Group => group;

    public string Label => label;

    /// <summary>Whether the tools close after the command, because its result is visible in the game.</summary>
    public bool ShowsGame { get; init; }
}
