using System.Globalization;
using System.Reflection;

namespace Zoqa.Developer;

/// <summary>One thing that developers can do to the game.</summary>
public sealed class Command
{
    /// <summary>There is room for so many beside it; further ones keep their defaults.</summary>
    const int MostShown = 3;

    readonly MethodInfo method;
    readonly object? target;
    readonly CommandAttribute words;
    readonly ParameterInfo[] parameters;

    internal Command(MethodInfo method, CommandAttribute words)
    {
        (this.method, this.words, parameters) = (method, words, method.GetParameters());
        Name = method.Name.Replace("_GM", "");
        Argument = string.Join(' ', parameters.Take(MostShown).Select(static parameter => Convert.ToString(parameter.DefaultValue, CultureInfo.InvariantCulture)));
    }

    /// <param name="label">Without its spaces it is the name.</param>
    internal Command(string label, Action<string> action) : this(typeof(Action<string>).GetMethod(nameof(action.Invoke))!, new(CommandGroup.Start, label)) =>
        (target, Name) = (action, label.Replace(" ", ""));

    public string Name { get; }

    public string Group => words.Group;

    public string Label => words.Label;

    public bool ShowsGame => words.ShowsGame;

    public bool HasArgument => parameters.Length > 0;

    /// <summary>What one that comes and goes does.</summary>
    internal Action<string>? Action => target as Action<string>;

    /// <summary>What was written last, and stands there the next time.</summary>
    public string Argument { get; set; }

    /// <returns>Null, or why nothing was done.</returns>
    public string? Run(string argument)
    {
        var texts = argument.Split(' ', parameters.Length, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
            if (i >= texts.Length)
                values[i] = parameters[i].HasDefaultValue ? parameters[i].DefaultValue : "";
            else if (!TryRead(texts[i], parameters[i].ParameterType, out values[i]))
                return ToolText.Say("'{0}' makes no sense here", texts[i]);
        CLog.Log("GM action:" + Name, argument);
        try
        {
            return method.Invoke(target, values) as string;
        }
        catch (TargetInvocationException error)
        {
            Engine.Log.Error(Name, error.InnerException!);
            return error.InnerException!.Message;
        }
    }

    static bool TryRead(string text, Type type, out object? value)
    {
        value = null;
        try
        {
            value = Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            return false;
        }
        return true;
    }
}
