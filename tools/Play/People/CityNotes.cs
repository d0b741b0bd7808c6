using System.Text.Json;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;

namespace Zoqa.Play.People;

/// <summary>How somebody fares in a level, in one go or on several evenings.</summary>
/// <param name="step">What he works at: a grade, or a drink of the party.</param>
sealed class CityNotes(int step)
{
    /// <summary>Two tight moments so close to each other are one.</summary>
    const float OneMoment = 45;

    readonly int[] deeds = new int[Enum.GetValues<Deed>().Length];
    readonly List<double> tight = [], grades = [];
    readonly Dictionary<int, double> bought = [];
    readonly int city = Self.ChaLevel;
    int losses, helps, treats, cards, tidy, waiting = Supply;
    HashSet<int> open = OpenPlaces;
    long earned, coins = Self.ChaCoin;
    double begun = Time.RealNow, watched = Time.RealNow, lastTight = double.MinValue;

    static CharacterInfoControl Self => CharacterInfoControl.I;

    static int Supply => LevelModelChangeCtrl.I.Current.Supply.WaitCardNum;

    static HashSet<int> OpenPlaces => [.. Enumerable.Range(0, BoxControl.I.boxInfos.Length).Where(static slot => BoxControl.I.boxInfos[slot].IsUnlock)];

    double Minutes => Math.Round((watched - begun) / 60, 2);

    /// <summary>Goes on after he was elsewhere: neither that time counts nor what he got there.</summary>
    public void Resume()
    {
        (begun, lastTight) = (begun + Time.RealNow - watched, double.MinValue);
        (coins, waiting, watched) = (Self.ChaCoin, Supply, Time.RealNow);
    }

    /// <summary>Looks at what has changed.</summary>
    public void Watch(int now)
    {
        watched = Time.RealNow;
        earned += Math.Max(0, Self.ChaCoin - coins);
        cards += Math.Max(0, waiting - Supply);
        if (now != step)
            grades.Add(Minutes);
        var places = OpenPlaces;
        foreach (var slot in places.Except(open))
            bought.TryAdd(slot, Minutes);
        (coins, waiting, step, open) = (Self.ChaCoin, Supply, now, places);
    }

    public void Note(Deed deed) => deeds[(int)deed]++;

    /// <summary>He deals though all cards lie open.</summary>
    public void NoteTidy() => tidy++;

    public void NoteTight()
    {
        if (Time.RealNow - lastTight > OneMoment)
            tight.Add(Minutes);
        lastTight = Time.RealNow;
    }

    /// <param name="isHelp">The game could not go on without it, or not as well; other breaks only bring coins.</param>
    public void NoteBreak(bool isHelp, bool isLost)
    {
        helps += isHelp ? 1 : 0;
        treats += isHelp ? 0 : 1;
        losses += isLost ? 1 : 0;
    }

    /// <summary>A line of JSON.</summary>
    public string Write(string skill, int seed) => JsonSerializer.Serialize(new
    {
        city, skill, seed, minutes = Minutes, losses, tight, moves = deeds[(int)Deed.Move], cards, helps, treats, magnets = deeds[(int)Deed.Magnet], sorters = deeds[(int)Deed.Arrange],
        thrown = deeds[(int)Deed.Throw], deals = deeds[(int)Deed.Deal], tidy, earned, coins, bought, grades,
    });
}
