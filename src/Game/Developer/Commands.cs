using System.Reflection;
using Zoqa.Container;

namespace Zoqa.Developer;

/// <summary>
/// All that developers can do to the game: the static methods with a <see cref="CommandAttribute"/>, wherever features have
/// them. Those of classes that are made for it come first.
/// </summary>
public static class Commands
{
    static readonly Lazy<Command[]> all = new(static () =>
        [.. from type in typeof(Commands).Assembly.GetTypes()
            from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            let words = method.GetCustomAttribute<CommandAttribute>()
            where words != null
            orderby !type.IsAbstract
            select new Command(method, words)]);

    public static IReadOnlyList<Command> All => all.Value;

    /// <summary>The one that was perhaps meant by a name that nobody has.</summary>
    public static Command Nearest(string name) => all.Value.MinBy(command => Str.Levenshtein(command.Name.ToLowerInvariant(), name.ToLowerInvariant()))!;

    /// <param name="name">In any case.</param>
    public static Command? Find(string name) => Array.Find(all.Value, command => command.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
}
