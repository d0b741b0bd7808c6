/*
 * Turns lines of text into calls on a shared Player and stops at the first step that fails. Run
 * splits a line into words, Play matches them against the basic steps, and words it does not match
 * go on to PlayGame, whose last resort is player.Command. Null means success throughout and a
 * string is the reason for failure, so a chain of ?? goes on to its next call only while the
 * earlier ones succeed. The steps act on the same player in script order, so each starts from the
 * state the one before it left.
 */
using System.Globalization;
using GameFrame;
using Zoqa.Christmas;
using Zoqa.Engine;
using Zoqa.MoonFair;
using Zoqa.Play.People;

namespace Zoqa.Play;

/// <summary>Runs a script line by line, until a step fails. <c>docs/scripts.md</c> explains the steps.</summary>
public sealed class Script(Player player)
{
    /// <summary>
    /// Used when "month" comes without a number of days, with or without a skill.
    /// </summary>
    const int DaysOfMonth = 30;

    /// <summary>Called with the result of the step "frames".</summary>
    public Action<FrameMeter> Report { get; init; } = Console.WriteLine;

    /// <summary>
    /// Builds a new Person at each use, so nothing the object itself holds carries over from one
    /// "bot" step to the next.
    /// </summary>
    Person Bot => new(player, "hints", isHasty: true);

    /// <summary>
    /// Reads the Level at the moment of use. The "moon" steps reach this only after VisitMoonFair
    /// has returned null, because ?? skips its right side on failure.
    /// </summary>
    FestivalGuest MoonGuest => new(player, MidAutumnActControl.I.Level, "MidAutumnMilkTeaEntry");

    /// <summary>
    /// Works as MoonGuest does, with the "winter" steps getting here only once VisitVillage has
    /// succeeded.
    /// </summary>
    FestivalGuest WinterGuest => new(player, ChristmasActControl.I.Level, "ChristmasMilkTeaEntry");

    /// <summary>
    /// Takes lines one at a time, so with a lazy source such as File.ReadLines nothing after the
    /// failing line is played. False becomes exit code 1 in the main program.
    /// </summary>
    public bool Run(IEnumerable<string> lines)
    {
        var number = 0;
        foreach (var line in lines)
        {
            // Counts before blank and comment lines are skipped, so the number reported matches
            // the one an editor shows, starting at 1.
            number++;
            // A # cuts off the rest of the line even inside a word, and runs of spaces vanish:
            // "type a  b # x" gives type, a, b, which the step joins again as "a b".
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0)
                continue;
            var failure = Play(words);
            if (failure == null)
                continue;
            Console.Error.WriteLine($"Line {number}: {line.Trim()}\n  {failure}");
            return false;
        }
        return true;
    }

    /// <summary>Runs a step.</summary>
    /// <returns>Null, or why the step failed.</returns>
    string? Play(string[] words)
    {
        try
        {
            // The first matching pattern wins, so order and word count matter. "frames 5" takes
            // the one-word form and reads seconds, while "frames moon open" measures a nested
            // step. A basic step with the wrong number of words, such as "tap" alone, matches
            // nothing here and falls through to PlayGame, ending in player.Command.
            return words switch
            {
                ["wait", var name] => player.Wait(name, Player.TimeoutSeconds),
                ["wait", var name, var seconds] => player.Wait(name, Number(seconds)),
                ["tap", var name] => player.WaitForTurn(name) ?? Player.FindCover(name) ?? player.Tap(name),
                ["tapat", var x, var y] => player.TapAt(new(Number(x), Number(y))),
                ["drag", var x1, var y1, var x2, var y2] => player.Drag(new(Number(x1), Number(y1)), new(Number(x2), Number(y2)), 0.3f),
                ["drag", var x1, var y1, var x2, var y2, var seconds] =>
                    player.Drag(new(Number(x1), Number(y1)), new(Number(x2), Number(y2)), Number(seconds)),
                ["key", var key] => player.Press(Enum.Parse<Key>(key, ignoreCase: true)),
                ["type", .. var text] => player.Type(string.Join(' ', text)),
                ["lang", var language] => player.ChooseLanguage(Enum.Parse<ELangType>(language.Replace('-', '_'), ignoreCase: true)),
                ["seconds", var seconds] => player.RunFor(Number(seconds)),
                ["open", var template] => player.OpenTemplate(template),
                ["close"] => player.CloseTemplates(),
                ["visit"] => player.GoToStartScreen(),
                ["frames", var seconds] => Measure(() => player.RunFor(Number(seconds))),
                ["frames", .. var step] => Measure(() => Play(step)),
                ["shot", var file] => player.SaveScreenshot(file),
                ["faint", var least] => player.FindLowContrast(Number(least)),
                ["expect", var name, .. var text] => player.Expect(name, string.Join(' ', text)),
                ["chat", var line] => player.ShowConversation(int.Parse(line, CultureInfo.InvariantCulture)),
                ["state", var file] => player.WriteState(file),
                ["errors", var most] => player.CountErrors((int)Number(most)),
                _ => PlayGame(words),
            };
        }
        catch (Exception error) when (error is FormatException or ArgumentException)
        {
            // A bad number or an unknown key or language name becomes an ordinary step failure, so
            // Run can print it with its line number. Other exception types pass through to the
            // caller.
            return error.Message;
        }
    }

    /// <summary>Plays a whole game, or runs a command for developers.</summary>
    string? PlayGame(string[] words) => words switch
    {
        ["party"] => player.GoToStartScreen() ?? player.UnlockParty() ?? new PartyGuest(player).PlayParty(),
        ["party", "open"] => player.GoToStartScreen() ?? player.UnlockParty(),
        ["party", var skill] when char.IsLetter(skill[0]) =>
            player.GoToStartScreen() ?? player.UnlockParty() ?? new PartyGuest(player, skill).PlayParty(),
        ["party", var seconds] => player.GoToStartScreen() ?? player.UnlockParty() ?? new PartyGuest(player).Play(Number(seconds)),
        ["moon"] => player.GoToStartScreen() ?? player.VisitMoonFair() ?? PlayLevels(MoonGuest, () => MidAutumnActControl.I.Level.IsOpen),
        ["moon", "open"] => player.GoToStartScreen() ?? player.VisitMoonFair(),
        ["moon", "until", var name] => player.GoToStartScreen() ?? player.VisitMoonFair() ?? MoonGuest.PlayUntil(name),
        ["moon", var seconds] => player.GoToStartScreen() ?? player.VisitMoonFair() ?? MoonGuest.Play(Number(seconds)),
        ["winter"] => player.GoToStartScreen() ?? player.VisitVillage() ?? PlayLevels(WinterGuest, () => ChristmasActControl.I.Level.IsOpen),
        ["winter", "open"] => player.GoToStartScreen() ?? player.VisitVillage(),
        ["winter", "until", var name] => player.GoToStartScreen() ?? player.VisitVillage() ?? WinterGuest.PlayUntil(name),
        ["winter", var seconds] => player.GoToStartScreen() ?? player.VisitVillage() ?? WinterGuest.Play(Number(seconds)),
        ["fair", var number] => player.GoToStartScreen() ?? new FairVisitor(player).PlayFair((int)Number(number)),
        ["fair", var number, "open"] => player.GoToStartScreen() ?? new FairVisitor(player).OpenMap((int)Number(number)),
        ["fair", var number, var seconds] => player.GoToStartScreen() ?? new FairVisitor(player).Play((int)Number(number), Number(seconds)),
        ["month"] => new Regular(player).PlayDays(DaysOfMonth),
        ["month", var skill] when char.IsLetter(skill[0]) => new Regular(player, skill).PlayDays(DaysOfMonth),
        ["month", var skill, var days] => new Regular(player, skill).PlayDays((int)Number(days)),
        ["month", var days] => new Regular(player).PlayDays((int)Number(days)),
        ["wander", var seconds] => new Wanderer(player).Wander(Number(seconds)),
        ["bot", "clear"] => player.LeaveTitle() ?? Bot.PlayCity(),
        ["bot", var seconds] => player.LeaveTitle() ?? Bot.Play(Number(seconds)),
        ["person", var skill] => player.LeaveTitle() ?? new Person(player, skill).PlayCity(report: true),
        ["count", var breaks] => player.GoToStartScreen() ?? new Counter(player).PlayGame((int)Number(breaks)),
        ["count", var breaks, var seconds] => player.GoToStartScreen() ?? new Counter(player).Play((int)Number(breaks), Number(seconds)),
        ["stack", var breaks] => player.GoToStartScreen() ?? new Stacker(player).PlayGame((int)Number(breaks)),
        ["stack", var breaks, var seconds] => player.GoToStartScreen() ?? new Stacker(player).Play((int)Number(breaks), Number(seconds)),
        [var name, .. var argument] => player.Command(name, string.Join(' ', argument)),
        _ => null,
    };

    /// <summary>
    /// Reports the cost even if the measured step failed, then hands on that failure so the script
    /// still stops.
    /// </summary>
    string? Measure(Func<string?> play)
    {
        var failure = player.Measure(play, out var cost);
        Report(cost);
        return failure;
    }

    /// <summary>
    /// Plays level after level with the same guest, asking isOpen afresh before each one. It
    /// returns null at once if the level is not open, and otherwise ends only when isOpen turns
    /// false or PlayLevel fails.
    /// </summary>
    static string? PlayLevels(FestivalGuest guest, Func<bool> isOpen)
    {
        while (isOpen())
            if (guest.PlayLevel() is { } failure)
                return failure;
        return null;
    }

    /// <summary>
    /// The invariant culture makes "0.5" mean the same on every machine; "1,000" is refused, as
    /// group separators are not allowed. Callers that need a whole number cast the result, which
    /// drops the fraction: "2.9" becomes 2.
    /// </summary>
    static float Number(string text) => float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
        ? number : throw new FormatException($"'{text}' is no number");
}
