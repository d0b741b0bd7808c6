namespace Zoqa.Christmas;

/// <summary>A gift for a number of rounds in the sleigh ride.</summary>
/// <param name="isLast">Whether the gift is at the end of the bar, so that there is no room to its right.</param>
public sealed class ChristmasTravelRewardItem(ChristmasTraGiftConfig gift, bool isLast) : ChristmasGiftItem(gift.targetValue,
    ChristmasActControl.ContentOf(gift.rewardPool, Sleigh.IsTaken(gift)),
    () => Sleigh.IsReached(gift), () => Sleigh.IsTaken(gift), () => Sleigh.Take(gift))
{
    const float RoomAtEnd = 76;

    protected override (string Button, string Worth, string Frame, string Bubble, string Sheet, string Title) Names =>
        ("objBtn", "texCircle", "rewardHeadFrame", "imgShowPoint", "imgShow", "objTitleInfo");

    static ChristmasTravelControl Sleigh => ChristmasActControl.I.Travel;

    protected override void Awake()
    {
        base.Awake();
        Sheet.AnchoredPosition = Sheet.AnchoredPosition with { X = isLast ? RoomAtEnd : Sheet.Size.X / 2 };
    }
}
