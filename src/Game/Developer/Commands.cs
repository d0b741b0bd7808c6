using System.Reflection;
using Zoqa.Container;

namespace Zoqa.Developer;

/// <summary>
/// All developer commands: the static methods with a <see cref="CommandAttribute"/> in any class, followed by commands that
/// are added while the game runs.
/// </summary>
public static class Commands
{
    static readonly Lazy<Command[]> permanent = new(static () =>
        [.. from type in typeof(Commands).Assembly.GetTypes()
            from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            let attribute = method.GetCustomAttribute<CommandAttribute>()
            where attribute != null
            orderby !type.IsAbstract // Static classes, which contain only commands, come first.
            select new Command(method, attribute)]);

    static readonly List<Command> temporary = [];

    public static IReadOnlyList<Command> All => [.. permanent.Value, .. temporary];

    /// <summary>Increases whenever a command is added or removed.</summary>
    internal static int Version { get; private set; }

    /// <summary>The command with the most similar name, as a suggestion after a typing error.</summary>
    public static Command Nearest(string name) => All.MinBy(command => Str.Levenshtein(command.Name.ToLowerInvariant(), name.ToLowerInvariant()))!;

    /// <param name="name">The name of the command, in upper or lower case.</param>
    public static Command? Find(string name) => All.FirstOrDefault(command => command.Name.Equals(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Adds a temporary command, for example for an object that does not always exist.</summary>
    /// <param name="label">The label. If another command has the same name, no command is added.</param>
    /// <param name="action">Called with the text that the developer has entered.</param>
    public static void AddFunction(string label, Action<string> action)
    {
        var command = new Command(label, action);
        if (command.Name == "" || Find(command.Name) != null)
        {
            CLog.Warning("重复注册GM", label);
            return;
        }
        temporary.Add(command);
        Version++;
    }

    public static void RemoveFunctionByName(string label) => Remove(command => command.Label == label);

    public static void RemoveFunctionByCallback(Action<string> action) => Remove(command => command.Action == action);

    public static void RenameFunction(string label, Action<string> action)
    {
        for (var i = 0; i < temporary.Count; i++)
            if (temporary[i].Action == action)
                temporary[i] = new(label, action);
        Version++;
    }

    static void Remove(Predicate<Command> isRemoved)
    {
        temporary.RemoveAll(isRemoved);
        Version++;
    }
}
