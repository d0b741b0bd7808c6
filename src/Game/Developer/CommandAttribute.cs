namespace Zoqa.Developer;

/// <summary>
/// Makes a static method a command for developers, under the method's name. Its parameters are what they write, with their
/// defaults; a text that it returns says why nothing was done.
/// </summary>
/// <param name="group">A name from <see cref="CommandGroup"/>.</param>
/// <param name="label">In English. Its Chinese stands in content/data/Developer/Chinese.json.</param>
[AttributeUsage(AttributeTargets.Method)]
sealed class CommandAttribute(string group, string label) : Attribute
{
    public string Group => group;

    public string Label => label;

    /// <summary>The result is seen in the game: the tools go out of the way.</summary>
    public bool ShowsGame { get; init; }
}
