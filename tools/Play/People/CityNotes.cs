using System.Text.Json;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;

namespace Zoqa.Play.People;

/// <summary>Statistics of a player in one level, which they may play in several sessions.</summary>
/// <param name="step">The current step of the level, which is a grade or a drink of the party.</param>
sealed class CityNotes(int step)
{
    /// <summary>Number of seconds after a tight moment in which another one counts as the same.</summary>
    const float SecondsOfMoment = 45;

    /// <summary>How often the player has done each <see cref="ActionKind"/>.</summary>
    readonly int[] actions = new int[Enum.GetValues<ActionKind>().Length];
    readonly List<double> tight = [], grades = [];
    readonly Dictionary<int, double> bought = [];
    readonly int city = Progress.ChaLevel;
    int losses, helps, treats, cards, tidy, waiting = Supply;
    HashSet<int> open = OpenPlaces;
    long earned, coins = Progress.ChaCoin;
    double begun = Time.RealNow, watched = Time.RealNow, lastTight = double.MinValue;

    static CharacterInfoControl Progress => CharacterInfoControl.I;

    static int Supply => LevelModelChangeCtrl.I.Current.Supply.WaitCardNum;

    static HashSet<int> OpenPlaces =>
        [.. Enumerable.Range(0, BoxControl.I.boxInfos.Length).Where(static slot => BoxControl.I.boxInfos[slot].IsUnlock)];

    double Minutes => Math.Round((watched - begun) / 60, 2);

    /// <summary>Continues after the player was elsewhere. Neither the time there nor the items received there count.</summary>
    public void Resume()
    {
        begun += Time.RealNow - watched;
        lastTight = double.MinValue;
        coins = Progress.ChaCoin;
        waiting = Supply;
        watched = Time.RealNow;
    }

    /// <summary>Records what has changed since the last call. Call it often.</summary>
    /// <param name="now">The current step of the level.</param>
    public void Watch(int now)
    {
        watched = Time.RealNow;
        earned += Math.Max(0, Progress.ChaCoin - coins);
        cards += Math.Max(0, waiting - Supply);
        if (now != step)
            grades.Add(Minutes);
        var places = OpenPlaces;
        foreach (var slot in places.Except(open))
            bought.TryAdd(slot, Minutes);
        coins = Progress.ChaCoin;
        waiting = Supply;
        step = now;
        open = places;
    }

    public void Note(ActionKind action) => actions[(int)action]++;

    /// <summary>Records that the player deals although the board is tidy.</summary>
    public void NoteTidy() => tidy++;

    public void NoteTight()
    {
        if (Time.RealNow - lastTight > SecondsOfMoment)
            tight.Add(Minutes);
        lastTight = Time.RealNow;
    }

    /// <summary>Records a short break.</summary>
    /// <param name="isHelp">Whether the break helped on the board. Other breaks only bring coins.</param>
    /// <param name="isLost">Whether the board was lost.</param>
    public void NoteBreak(bool isHelp, bool isLost)
    {
        helps += isHelp ? 1 : 0;
        treats += isHelp ? 0 : 1;
        losses += isLost ? 1 : 0;
    }

    /// <summary>Returns the statistics as a line of JSON.</summary>
    public string Write(string skill, int seed) => JsonSerializer.Serialize(new
    {
        city, skill, seed, minutes = Minutes, losses, tight, moves = actions[(int)ActionKind.Move], cards, helps, treats,
        magnets = actions[(int)ActionKind.Magnet], sorters = actions[(int)ActionKind.Arrange],
        thrown = actions[(int)ActionKind.Throw], deals = actions[(int)ActionKind.Deal], tidy, earned, coins, bought, grades,
    });
}
