/*
 * Gives tests a small event level with fixed rules and no guests. The cup takes each wanted
 * ingredient once: Put notes it in Poured, IsNeeded is false from then on, and further cards of
 * that kind belong in the bin.
 */
namespace Zoqa.Tests.Level;

/// <summary>A level without guests for tests: milk and tea go into a cup, the rest into the bin.</summary>
public sealed class Party(long[] table) : EventLevel
{
    public const int Cup = -2;
    readonly CardSupplyData cards = new();
    readonly int[] wanted = [1001, 1101];

    public HashSet<int> Poured { get; } = [];
    public int? TriesLeft { get; set; }
    /// <summary>
    /// Null sets no number of tries, while 1 gives (1, 2).
    /// </summary>
    public override (int Left, int Most)? FreeTries => TriesLeft is { } left ? (left, 2) : null;
    public override LevelKind Kind { get; } = new("zoqaWeekendLevelModel") { SlotOpensBy = BoxUnlockState.ComOrderUnlock };
    public override int Seats => 0;
    public override IEnumerable<int> OtherTargets => [Bin, Cup];
    protected override CardSupplyData SupplyData => cards;
    protected override SupplyAmounts SupplyAmounts => base.SupplyAmounts with { Start = Settings.weekChall_initCardNum };
    protected override long[] SlotTable => table;
    protected override List<string> SavedSlots { get; } = [];
    public override IEnumerable<int> Ingredients => wanted;
    public override bool IsNeeded(int card) => wanted.Contains(card) && !Poured.Contains(card);
    public override bool Takes(int target, int card, int count) =>
        target == Cup ? count >= BoardRules.GroupSize && IsNeeded(card) : base.Takes(target, card, count);
    /// <summary>
    /// Alternates from milk, so 15 cards are 8 milk and 7 tea.
    /// </summary>
    public override List<int> DrawCards(int count) => [.. Enumerable.Range(0, count).Select(static i => i % 2 == 0 ? 1001 : 1101)];
    /// <summary>
    /// Takes up to three kinds that fill a group, needed ones first. With 12 strawberry, 12 milk
    /// and 9 tea, milk goes to the cup and strawberry to the bin, while tea stays.
    /// </summary>
    public override Dictionary<int, List<int>> ChooseForMagnet(Dictionary<int, int> cards) => cards
        .Where(static card => card.Value >= BoardRules.GroupSize)
        .OrderByDescending(card => IsNeeded(card.Key)).Take(3)
        .ToDictionary(static card => card.Key, card => new List<int> { IsNeeded(card.Key) ? Cup : Bin });
    protected override void SaveRecord() { }

    public override Delivery? Put(int card, int count, int target)
    {
        if (target != Cup)
            return base.Put(card, count, target);
        Poured.Add(card);
        return null;
    }
}
