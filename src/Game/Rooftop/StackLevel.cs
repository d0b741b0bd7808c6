/*
 * Presents the rooftop game to the shared level code. It keeps no progress itself: standing, free
 * tries and card supply are read from the game control or the tables at each access, and saving,
 * beginning and resuming are passed on to that control.
 */
namespace Zoqa.Rooftop;

/// <summary>
/// The level of the rooftop game. It has its own board, guests and rules, but the usual waiting cards and settings.
/// </summary>
public sealed class StackLevel(StackActivityControl game) : LevelModel
{
    public override LevelKind Kind { get; } = new("zoqaStackLevelModel")
    {
        Activity = ActivityType.stack, Display = typeof(StackActivityUI), Music = AudioDefine.bgm_rooftop, Videos = new(1046, 1047, 1048, 0, 1049, 0),
    };

    public override int Seats => 0;

    public override IEnumerable<int> Ingredients => game.Stage.AllFormulationOnTarget;

    public override (int Level, int Progress) Standing => (0, game.StackMaxValue);

    public override (int Left, int Most)? FreeTries => game.GetLeftFreeCount();

    /// <summary>
    /// With the guide completed and 2 free tries left, this gives "Stack_Restart"; with 0 left, or
    /// before the guide is completed, "Stack_RestartForBreak".
    /// </summary>
    public override string RestartText => game.IsCompletedGuide && game.GetLeftFreeCount().Left > 0 ? "Stack_Restart" : "Stack_RestartForBreak";

    public override int CardsForBreak => Tables.GetStackSupplyCardCount;

    protected override CardSupplyData SupplyData => game.Data;

    /// <summary>
    /// The second amount is the same table value as CardsForBreak, so both change together. An
    /// interval of 5 in the table becomes 300 here.
    /// </summary>
    protected override SupplyAmounts SupplyAmounts =>
        new(Tables.GetStackCardInitCardCount, Tables.GetStackSupplyCardCount, 60 * Tables.GetSupplyInterval) { RefillTooEarly = 1 };

    public override void Enter() => Start(game.StartsNewGame);

    public override void Save() => game.Save();

    protected override void Open(bool discardSaved)
    {
        if (discardSaved)
            game.Begin();
        else
            game.Resume();
    }
}
