namespace Zoqa.Christmas;

/// <summary>A quest that earns dice for the sleigh ride.</summary>
sealed class ChristmasQuest(ChristmasActControl festival, ChristmasQuestConfig row) : IQuest
{
    QuestType Kind => (QuestType)row.QuestType;

    /// <summary>
    /// Whether the player has to go to Style for this quest. Elsewhere, their tickets would replace the short break, and a ticket
    /// does not count.
    /// </summary>
    bool IsInStyle => Kind == QuestType.WatchBtnAD && ItemhControl.I.GetItemCount(ItemHConst.Item_SkipAD) > 0;

    public string Text => Lang.Text(Kind switch
    {
        QuestType.CompletedOrder => "CityEventQuestUI_Quest1",
        QuestType.MainLevelUpGrade => "ChristmasTravelQ_tip1",
        QuestType.ReceiveSantaGift => "ChristmasTravelQ_tip2",
        _ => IsInStyle ? "ChristmasTravelQ_noTicket" : "Task106_Des",
    }, row.QuestTargetValue);

    public int Progress => festival.Travel.Progress(Kind);

    public int Goal => row.QuestTargetValue;

    public RewardData Reward => new(ItemHConst.Item_ChristmasDice, row.QuestRewardCount);

    public bool IsClaimed => festival.Travel.IsTaken(row);

    public IReadOnlyList<RewardData> Claim() => festival.Travel.Take(row);

    // Leads to Style, to the socks or to the tea stand. Quests for grades lead to the shop, and so do others if the tea stand is
    // closed.
    public void OpenPlace()
    {
        if (IsInStyle)
            Screens.Show<PersonalizeSettingUI>();
        else if (Kind == QuestType.ReceiveSantaGift)
        {
            Screens.Close<ChristmasTravelUI>();
            Screens.Show<ChristmasSignUI>();
        }
        else if (Kind != QuestType.MainLevelUpGrade && festival.Level.IsOpen)
            festival.Level.Play();
        else
            Home.GoToShop();
    }
}
