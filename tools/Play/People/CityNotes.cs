using System.Text.Json;
using Zoqa.Board;
using Zoqa.Engine;
using Zoqa.Level;

namespace Zoqa.Play.People;

/// <summary>How somebody fares in a level.</summary>
/// <param name="step">What he works at: a grade, or a drink of the party.</param>
sealed class CityNotes(int step)
{
    /// <summary>Two tight moments so close to each other are one.</summary>
    const float OneMoment = 45;

    readonly int[] deeds = new int[Enum.GetValues<Deed>().Length];
    readonly List<double> tight = [], grades = [], places = [];
    readonly double begun = Time.RealNow;
    readonly int city = Self.ChaLevel;
    int losses, helps, treats, cards, waiting = Supply, open = OpenPlaces;
    long earned, coins = Self.ChaCoin;
    double lastTight = double.MinValue;

    static CharacterInfoControl Self => CharacterInfoControl.I;

    static int Supply => LevelModelChangeCtrl.I.Current.Supply.WaitCardNum;

    static int OpenPlaces => BoxControl.I.boxInfos.Count(static box => box.IsUnlock);

    double Minutes => Math.Round((Time.RealNow - begun) / 60, 2);

    /// <summary>Looks at what has changed.</summary>
    public void Watch(int now)
    {
        earned += Math.Max(0, Self.ChaCoin - coins);
        cards += Math.Max(0, waiting - Supply);
        if (now != step)
            grades.Add(Minutes);
        if (OpenPlaces > open)
            places.Add(Minutes);
        (coins, waiting, step, open) = (Self.ChaCoin, Supply, now, OpenPlaces);
    }

    public void Note(Deed deed) => deeds[(int)deed]++;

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
        thrown = deeds[(int)Deed.Throw], deals = deeds[(int)Deed.Deal], earned, coins, places, grades,
    });
}
