using Zoqa.MainMenu;

namespace Zoqa.Christmas;

/// <summary>A quest that earns dice for the sleigh ride.</summary>
sealed class ChristmasQuest(ChristmasActControl festival, ChristmasQuestConfig row) : IQuest
{
    QuestType Kind => (QuestType)row.QuestType;

    /// <summary>Who owns tickets is offered a short break in Style only, and tickets do not count.</summary>
    public string Text => Lang.Text(Kind switch
    {
        QuestType.CompletedOrder => "CityEventQuestUI_Quest1",
        QuestType.MainLevelUpGrade => "ChristmasTravelQ_tip1",
        QuestType.ReceiveSantaGift => "ChristmasTravelQ_tip2",
        _ => ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD) > 0 ? "ChristmasTravelQ_noTicket" : "Task106_Des",
    }, row.QuestTargetValue);

    public int Progress => festival.Travel.Progress(Kind);

    public int Goal => row.QuestTargetValue;

    public RewardData Reward => new(ItemHConst.Item_ChristmasDice, row.QuestRewardCount);

    public bool IsClaimed => festival.Travel.IsTaken(row);

    public IReadOnlyList<RewardData> Claim() => festival.Travel.Take(row);

    /// <summary>To the socks, to the stall, or to the shop when that is closed.</summary>
    public void Go()
    {
        var screens = GameFrameEntry.GetModule<UIModule>();
        if (Kind == QuestType.ReceiveSantaGift)
        {
            screens.Close<ChristmasTravelUI>();
            screens.Show<ChristmasSignUI>();
        }
        else if (Kind != QuestType.MainLevelUpGrade && festival.Level.IsOpen)
            festival.Level.Play();
        else
            StartUICtrl.I.GoToShop();
    }
}
