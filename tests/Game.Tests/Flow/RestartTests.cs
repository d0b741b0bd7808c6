using System.Collections;
using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using Zoqa.Engine;
using Zoqa.Play;
using Zoqa.Play.People;

namespace Zoqa.Tests.Flow;

/// <summary>
/// The game can restart within the program, for example for another account. Its state must then be that of the first start.
/// </summary>
public sealed class RestartTests
{
    const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic;

    const int FramesToSettle = 180, MaxDepth = 4, MaxListLength = 100;

    /// <summary>
    /// Fields that may differ. All others must be reset in <see cref="IControl.OnDispose"/> or by
    /// <see cref="GameFrameEntry.disposableActions"/>.
    /// </summary>
    static readonly string[] ignoredFields =
    [
        // These belong to the device or to the run of the program, not to the game.
        "SdkBridge.<Services>", "GlobalData.<IsFirstStartGame>", "GameFrameMono.homeUiCount",
        // Counters, and pictures that are shown in turn.
        "AudioActionBase.lastGuid", "simmering", "BaseEffect.lastUid", "VideoBreakUI.lastScene",
        // Created when first used, or each time.
        "CardFace.faces", "GameStatisticsExpansion.keyTexts", ".milkTea",
        // Remember what has been logged or reported once.
        "OnLineConfigBase.logged", "AppInfoManager.asked",
        // Their order is random.
        "App.<That>k__BackingField.instanceOrder", "App.<That>k__BackingField.typeFinders",
    ];

    static readonly Assembly[] game = [typeof(GameFrameEntry).Assembly, typeof(Startup).Assembly];

    /// <summary>Starts another process, because there may have been other games in this one.</summary>
    [Fact]
    public async Task Restarted_game_keeps_no_state_of_the_last_one()
    {
        var start = new ProcessStartInfo("dotnet", [typeof(RestartTests).Assembly.Location, "restart"]) { RedirectStandardOutput = true };
        using var program = Process.Start(start)!;
        var output = await program.StandardOutput.ReadToEndAsync();
        await program.WaitForExitAsync();
        Assert.True(program.ExitCode == 0, output);
    }

    /// <summary>Plays, restarts the game, and prints every field that differs.</summary>
    /// <returns>0 if there is no difference.</returns>
    internal static int Compare()
    {
        PrepareNewPlayer();
        using var player = new Player(new() { Data = Platform.UserFolder, Width = 54, Height = 96, Seed = 1 });
        var first = StartAndGetState();
        Assert.Null(new Wanderer(player).Wander(100));

        Startup.Restart(PrepareNewPlayer);
        var second = StartAndGetState();
        var different = first.Keys.Union(second.Keys)
            .Where(name => first.GetValueOrDefault(name) != second.GetValueOrDefault(name)).Order(StringComparer.Ordinal).ToList();
        different.ForEach(name => Console.WriteLine($"{name}: '{first.GetValueOrDefault(name)}' is '{second.GetValueOrDefault(name)}'"));
        return different.Count == 0 ? 0 : 1;

        // Uses the same day and the same random numbers each time.
        static void PrepareNewPlayer()
        {
            Platform.UserFolder = Directory.CreateTempSubdirectory("zoqa").FullName;
            Platform.Calendar = static () => new(2027, 3, 3, 12, 0, 0, DateTimeKind.Utc);
            RandomHelper.Seed(1);
        }

        Dictionary<string, string> StartAndGetState()
        {
            Assert.Null(player.LeaveTitle());
            // Short frames, so that both games have run for the same time.
            for (var i = 0; i < FramesToSettle; i++)
                player.RunFor(0.001f);
            // On a slow computer, files may still have to be written.
            SaveQueue.Flush();
            return State();
        }
    }

    /// <summary>Values of all static fields of the framework and the game, and of the objects in them, by path.</summary>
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
            if (ignoredFields.Any(name.Contains))
                continue;
            found[name] = Describe(value);
            if (depth == MaxDepth || value is null or string or Enum or Delegate or GameObject or Component)
                continue;
            if (!value.GetType().IsValueType && !seen.Add(value))
                continue;
            if (value is IDictionary entries)
                foreach (DictionaryEntry entry in entries)
                    next.Enqueue(($"{name}[{entry.Key}]", entry.Value, depth + 1));
            else if (value is ICollection { Count: <= MaxListLength } list)
                foreach (var (i, one) in list.Cast<object?>().Index())
                    next.Enqueue(($"{name}[{i}]", one, depth + 1));
            else
                foreach (var field in WithBases(value.GetType()).SelectMany(static type => type.GetFields(Own | BindingFlags.Instance)))
                    next.Enqueue(($"{name}.{field.Name}", field.GetValue(value), depth + 1));
        }
        return found;
    }

    /// <summary>Converts a value to text, to compare it. Destroyed objects count as missing, and all times as equal.</summary>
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
