using System.Globalization;
using System.Reflection;

namespace Zoqa.Developer;

/// <summary>A developer command.</summary>
public sealed class Command
{
    /// <summary>Number of arguments that fit beside the command. Further ones keep their default values.</summary>
    const int MaxArguments = 3;

    readonly MethodInfo method;
    readonly object? target;
    readonly CommandAttribute attribute;
    readonly ParameterInfo[] parameters;

    internal Command(MethodInfo method, CommandAttribute attribute)
    {
        this.method = method;
        this.attribute = attribute;
        parameters = method.GetParameters();
        Name = method.Name.Replace("_GM", "");
        var defaults = parameters.Take(MaxArguments).Select(static parameter => parameter.DefaultValue);
        Argument = string.Join(' ', defaults.Select(static value => Convert.ToString(value, CultureInfo.InvariantCulture)));
    }

    /// <summary>Creates a command that is added while the game runs.</summary>
    /// <param name="label">The label. Without its spaces, it is also the name.</param>
    internal Command(string label, Action<string> action)
        : this(typeof(Action<string>).GetMethod(nameof(action.Invoke))!, new(CommandGroup.Start, label))
    {
        target = action;
        Name = label.Replace(" ", "");
    }

    public string Name { get; }

    public string Group => attribute.Group;

    public string Label => attribute.Label;

    public bool ShowsGame => attribute.ShowsGame;

    public bool HasArgument => parameters.Length > 0;

    /// <summary>The action of a command that was added while the game runs; null for others.</summary>
    internal Action<string>? Action => target as Action<string>;

    /// <summary>The arguments in the input field beside the command. They stay there for the next time.</summary>
    public string Argument { get; set; }

    /// <summary>Runs the command.</summary>
    /// <param name="argument">The arguments, separated by spaces.</param>
    /// <returns>Null after success; otherwise, the reason why nothing was done.</returns>
    public string? Run(string argument)
    {
        var texts = argument.Split(' ', parameters.Length, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
        var values = new object?[parameters.Length];
        for (var i = 0; i < values.Length; i++)
            if (i >= texts.Length)
                values[i] = parameters[i].HasDefaultValue ? parameters[i].DefaultValue : "";
            else if (!TryRead(texts[i], parameters[i].ParameterType, out values[i]))
                return ToolText.Translate("'{0}' makes no sense here", texts[i]);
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
