using Zoqa.Board;
using Zoqa.Config;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.Props;

namespace Zoqa.Play.People;

/// <summary>How well somebody plays.</summary>
abstract class Skill(Random random)
{
    protected Random Random { get; } = random;

    protected static LevelModel Level => LevelModelChangeCtrl.I.Current;

    protected static BoxInfo[] Boxes => Level.Boxes;

    static IEnumerable<int> PlayBoxes => Enumerable.Range(0, BoxControl.FirstcommitBoxIndex).Where(static box => Boxes[box].IsUnlock);

    static SettingConfig Settings => ConfigMgr.Instance.settingConfig;

    public static Skill Of(string name, Random random) => name switch
    {
        "hints" => new HintsSkill(random),
        "careless" => new CarelessSkill(random),
        "middling" => new MiddlingSkill(random),
        "expert" => new ExpertSkill(random),
        _ => throw new FormatException($"nobody plays as '{name}'"),
    };

    public abstract Choice Choose();

    /// <summary>Nothing fits anything, or most boxes have no room for their share of a deal.</summary>
    public static bool IsTight => MoveAdvice.Best() == null && (Level.IsStuck() || IsCrowded);

    /// <summary>There are no more runs of equal cards than trays, so that each could lie on its own.</summary>
    public static bool IsTidy => PlayBoxes.Sum(static box => Mind.RunsOf(Boxes[box].CardIDs).Length) <= PlayBoxes.Count();

    protected static bool IsCrowded =>
        PlayBoxes.Count(static box => Boxes[box].CardIDs.Count <= Settings.putMaxNum - Settings.perAddPutMaxNum) * 2 < PlayBoxes.Count();

    protected static List<(int From, int To)> Moves() =>
        [.. from source in PlayBoxes from target in Enumerable.Range(0, Boxes.Length) where Level.CanMove(source, target) select (source, target)];

    protected static Choice Deal() => new(Level.HasRoom() ? Deed.Deal : Deed.Wait);

    protected static Choice? Throw() => MoveAdvice.ForBin() is { } box ? new(Deed.Throw, box) : null;

    /// <summary>What the finger points at when there is no better move.</summary>
    protected static Choice DealOrThrow() => Deal() is { Deed: Deed.Deal } deal ? deal : Throw() ?? new(Deed.Wait);

    /// <summary>A prop that can do something: one that he owns, else one for a short break, if he thinks of that.</summary>
    protected Choice? Prop(int chanceOfBreak)
    {
        var takesBreak = Random.Next(100) < chanceOfBreak;
        return Has(PropControl.I.managentCardProp) ? new(Deed.Magnet)
            : Has(PropControl.I.arrangeCardIProp) ? new(Deed.Arrange)
            : null;

        bool Has(PropBase prop) => prop.IsUnlocked && (takesBreak || prop.Count > 0) && prop.CanHelp;
    }
}
