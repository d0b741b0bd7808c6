using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Play.People;

namespace Zoqa.Tests.Flow;

/// <summary>The program can begin the game anew: for another account, after trouble, at another game's door. It must be as after the first start.</summary>
public sealed class BeginAnewTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    const int FramesToSettle = 180, Deepest = 4, LongestList = 100;

    /// <summary>What may differ. Anything else is let go of in <see cref="IControl.OnDispose"/> or by <see cref="GameFrameEntry.disposableActions"/>.</summary>
    static readonly string[] stays =
    [
        // The device outlives games, and so does what is known of this run of the program.
        "SdkBridge.<Services>", "GlobalData.<IsFirstStartGame>", "GameFrameMono.homeUiCount",
        // Numbers and pictures that take turns.
        "AudioActionBase.lastGuid", "simmering", "BaseEffect.lastUid", "VideoBreakUI.lastScene",
        // Made when somebody first wants it, or each time.
        "CardFace.faces", "GameStatisticsExpansion.keyTexts", ".milkTea",
        // The log tells it once.
        "OnLineConfigBase.told", "AppInfoManager.asked",
        // Dice decide how these are linked.
        "App.<That>k__BackingField.instanceOrder", "App.<That>k__BackingField.typeFinders",
    ];

    static readonly Assembly[] game = [typeof(GameFrameEntry).Assembly, typeof(Startup).Assembly];

    /// <summary>Only in a program of its own it is sure to be the first game.</summary>
    [Fact]
    public async Task Nothing_of_the_last_game_is_left_in_the_next()
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(BeginAnewTests).Assembly.Location, "anew"]) { RedirectStandardOutput = true })!;
        var told = await program.StandardOutput.ReadToEndAsync();
        await program.WaitForExitAsync();
        Assert.True(program.ExitCode == 0, told);
    }

    /// <summary>Plays, begins anew, and tells what is not as it was.</summary>
    /// <returns>0 when there is nothing.</returns>
    internal static int Compare()
    {
        BeNewcomer();
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 1 });
        var first = Begun();
        Assert.Null(new Wanderer(player).Wander(100));

        Startup.Again(BeNewcomer);
        var second = Begun();
        var left = first.Keys.Union(second.Keys).Where(name => first.GetValueOrDefault(name) != second.GetValueOrDefault(name)).Order(StringComparer.Ordinal).ToList();
        left.ForEach(name => Console.WriteLine($"{name}: '{first.GetValueOrDefault(name)}' is '{second.GetValueOrDefault(name)}'"));
        return left.Count == 0 ? 0 : 1;

        // Each time on the same day, and with the same luck.
        static void BeNewcomer()
        {
            Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
            Platform.Calendar = static () => new(2027, 3, 3, 12, 0, 0, DateTimeKind.Utc);
            RandomHelper.Seed(1);
        }

        Dictionary<string, string> Begun()
        {
            Assert.Null(player.Enter());
            // One frame each, so that both are equally old.
            for (var i = 0; i < FramesToSettle; i++)
                player.Live(0.001f);
            // On a busy machine the disk may still be at work.
            SaveQueue.Flush();
            return State();
        }
    }

    /// <summary>All static fields of framework and game and what they hold, each by the way that leads there.</summary>
    static Dictionary<string, string> State()
    {
        var (found, seen) = (new Dictionary<string, string>(), new HashSet<object>(ReferenceEqualityComparer.Instance));
        var next = new Queue<(string Name, object? Value, int Depth)>();
        foreach (var type in game.SelectMany(static assembly => assembly.GetTypes()).SelectMany(WithBases).Distinct())
            if (!type.ContainsGenericParameters && !type.IsDefined(typeof(CompilerGeneratedAttribute)))
                foreach (var field in type.GetFields(Own | BindingFlags.Static))
                    next.Enqueue(($"{type}.{field.Name}", field.GetValue(null), 0));
        while (next.TryDequeue(out var thing))
        {
            var (name, value, depth) = thing;
            if (stays.Any(name.Contains))
                continue;
            found[name] = Describe(value);
            if (depth == Deepest || value is null or string or Enum or Delegate or GameObject or Component || (!value.GetType().IsValueType && !seen.Add(value)))
                continue;
            if (value is IDictionary entries)
                foreach (DictionaryEntry entry in entries)
                    next.Enqueue(($"{name}[{entry.Key}]", entry.Value, depth + 1));
            else if (value is ICollection { Count: <= LongestList } list)
                foreach (var (i, one) in list.Cast<object?>().Index())
                    next.Enqueue(($"{name}[{i}]", one, depth + 1));
            else
                foreach (var field in WithBases(value.GetType()).SelectMany(static type => type.GetFields(Own | BindingFlags.Instance)))
                    next.Enqueue(($"{name}.{field.Name}", field.GetValue(value), depth + 1));
        }
        return found;
    }

    /// <summary>What was destroyed is as good as nothing, and time goes on.</summary>
    static string Describe(object? value) => value switch
    {
        GameObject thing => thing.Exists() ? "alive" : "",
        Component part => part.Exists() ? "alive" : "",
        float or double => "a time",
        long moment when Math.Abs(moment - TimeUtil.Now) < TimeSpan.MillisecondsPerHour => "now",
        string text => text.Replace(Platform.UserFolder, "~"),
        Delegate calls => $"{calls.GetInvocationList().Length} calls",
        ICollection list => $"{list.Count} things",
        _ when value?.GetType() is { IsPrimitive: false, IsEnum: false } type => type.Name,
        _ => $"{value}",
    };

    static IEnumerable<Type> WithBases(Type? type)
    {
        for (; type != null && game.Contains(type.Assembly); type = type.BaseType)
            yield return type;
    }
}
