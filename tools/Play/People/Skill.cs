using Zoqa.Board;
using Zoqa.Config;
using Zoqa.Items;
using Zoqa.Level;
using Zoqa.Props;

namespace Zoqa.Play.People;

/// <summary>Decides what a player does next on the board. Each subclass plays differently well.</summary>
abstract class Skill(Random random)
{
    protected Random Random { get; } = random;

    protected static LevelModel Level => LevelModelChangeCtrl.I.Current;

    protected static BoxInfo[] Boxes => Level.Boxes;

    static IEnumerable<int> PlayBoxes => Enumerable.Range(0, BoxControl.FirstcommitBoxIndex).Where(static box => Boxes[box].IsUnlock);

    /// <summary>Creates a skill by its name in scripts, such as "expert".</summary>
    public static Skill Of(string name, Random random) => name switch
    {
        "hints" => new HintsSkill(random),
        "careless" => new CarelessSkill(random),
        "middling" => new MiddlingSkill(random),
        "expert" => new ExpertSkill(random),
        _ => throw new FormatException($"there is no player called '{name}'"),
    };

    public abstract Choice Choose();

    /// <summary>Whether there is no useful move, and the board is stuck or has hardly any room for new cards.</summary>
    public static bool IsTight => MoveAdvice.Best() == null && (Level.IsStuck() || IsCrowded);

    /// <summary>
    /// Whether there are at most as many runs of equal cards as trays, so that each run could have its own tray.
    /// </summary>
    public static bool IsTidy => PlayBoxes.Sum(static box => ImaginedBoard.RunsOf(Boxes[box].CardIDs).Length) <= PlayBoxes.Count();

    /// <summary>Whether more than half of the trays have no room for their share of a deal.</summary>
    protected static bool IsCrowded =>
        PlayBoxes.Count(static box => Boxes[box].CardIDs.Count <= Settings.putMaxNum - Settings.perAddPutMaxNum) * 2 < PlayBoxes.Count();

    protected static List<(int From, int To)> Moves() =>
        [.. from source in PlayBoxes from target in Enumerable.Range(0, Boxes.Length) where Level.CanMove(source, target) select (source, target)];

    protected static Choice Deal() => new(Level.HasRoom() ? ActionKind.Deal : ActionKind.Wait);

    protected static Choice? Throw() => MoveAdvice.ForBin() is { } box ? new(ActionKind.Throw, box) : null;

    /// <summary>What the pointing finger suggests if there is no better move.</summary>
    protected static Choice DealOrThrow() => Deal() is { Kind: ActionKind.Deal } deal ? deal : Throw() ?? new(ActionKind.Wait);

    /// <summary>Uses a prop that can help, if there is one.</summary>
    /// <param name="breakPercentage">How often the player takes a short break if they own no prop, in percent.</param>
    protected Choice? Prop(int breakPercentage)
    {
        var takesBreak = Random.Next(100) < breakPercentage;
        return Has(PropControl.I.managentCardProp) ? new(ActionKind.Magnet)
            : Has(PropControl.I.arrangeCardIProp) ? new(ActionKind.Arrange)
            : null;

        bool Has(PropBase prop) => prop.IsUnlocked && (takesBreak || prop.Count > 0) && prop.CheckCanUse(out _, notify: false);
    }
}
