using System.Reflection;
using Zoqa.Container;

namespace Zoqa.Developer;

/// <summary>
/// All that developers can do to the game: the static methods with a <see cref="CommandAttribute"/>, wherever features have
/// them. Those of classes that are made for it come first, and last those that come and go while the game runs.
/// </summary>
public static class Commands
{
    static readonly Lazy<Command[]> lasting = new(static () =>
        [.. from type in typeof(Commands).Assembly.GetTypes()
            from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            let words = method.GetCustomAttribute<CommandAttribute>()
            where words != null
            orderby !type.IsAbstract
            select new Command(method, words)]);

    static readonly List<Command> passing = [];

    public static IReadOnlyList<Command> All => [.. lasting.Value, .. passing];

    /// <summary>Rises whenever commands come or go.</summary>
    internal static int Version { get; private set; }

    /// <summary>The one that was perhaps meant by a name that nobody has.</summary>
    public static Command Nearest(string name) => All.MinBy(command => Str.Levenshtein(command.Name.ToLowerInvariant(), name.ToLowerInvariant()))!;

    /// <param name="name">In any case.</param>
    public static Command? Find(string name) => All.FirstOrDefault(command => command.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Adds one for as long as something is there that it can be done to.</summary>
    /// <param name="label">Its name, in words. Those of others are refused.</param>
    /// <param name="action">Gets what the developer writes.</param>
    public static void AddFunction(string label, Action<string> action)
    {
        var command = new Command(label, action);
        if (command.Name == "" || Find(command.Name) != null)
        {
            CLog.Warning("重复注册GM", label);
            return;
        }
        passing.Add(command);
        Version++;
    }

    public static void RemoveFunctionByName(string label) => Remove(command => command.Label == label);

    public static void RemoveFunctionByCallback(Action<string> action) => Remove(command => command.Action == action);

    public static void RenameFunction(string label, Action<string> action)
    {
        for (var i = 0; i < passing.Count; i++)
            if (passing[i].Action == action)
                passing[i] = new(label, action);
        Version++;
    }

    static void Remove(Predicate<Command> isGone)
    {
        passing.RemoveAll(isGone);
        Version++;
    }
}
