namespace Zoqa.Rooftop;

/// <summary>The game on the roof as a level: it has a board, guests and rules of its own, but shares waiting cards and the ways out.</summary>
public sealed class StackLevel(StackActivityControl game) : LevelModel
{
    public override LevelKind Kind { get; } = new("zoqaStackLevelModel")
    {
        Activity = ActivityType.stack, Display = typeof(MainMenu.StackActivityUI), Music = AudioDefine.bgm_rooftop, Videos = new(1046, 1047, 1048, 0, 1049, 0),
    };

    public override int Seats => 0;

    public override IEnumerable<int> Ingredients => game.Stage.AllFormulationOnTarget;

    public override (int Level, int Progress) Standing => (0, game.StackMaxValue);

    public override (int Left, int Most)? FreeTries => game.GetLeftFreeCount();

    public override string RestartText => game.IsCompletedGuide && game.GetLeftFreeCount().Left > 0 ? "Stack_Restart" : "Stack_RestartForBreak";

    public override int CardsForBreak => ConfigMgr.Instance.GetStackSupplyCardCount;

    protected override CardSupplyData SupplyData => game.Data;

    protected override SupplyAmounts SupplyAmounts =>
        new(ConfigMgr.Instance.GetStackCardInitCardCount, ConfigMgr.Instance.GetStackSupplyCardCount, 60 * ConfigMgr.Instance.GetSupplyInterval) { RefillTooEarly = 1 };

    public override void Enter() => Start(game.BeginsAnew);

    public override void Save() => game.Save();

    protected override void Open(bool anew)
    {
        if (anew)
            game.Begin();
        else
            game.GoOn();
    }
}
