namespace Zoqa.Christmas;

/// <summary>What so many rounds of the sleigh bring.</summary>
/// <param name="isLast">There is no room to its right.</param>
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
