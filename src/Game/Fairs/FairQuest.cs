/*
 * Ties a quest's table row to the fair's saved counters. The type in the row selects both the text
 * and the counter, and the target selects the entry where counting is by guest or prop. Progress
 * is read from the fair each time, so quests of the same type and target advance together.
 * Claiming goes through the fair, which remembers the collected quest numbers.
 */
using Zoqa.Container;

namespace Zoqa.Fairs;

/// <summary>
/// The table stores these as numbers from 0 to 4, so the order must not change.
/// </summary>
public enum QuestType { CompletedOrder, UnlockGrid, CompletedLevel, ServerCustomer, UseProp }

/// <summary>A quest of a fair. There is no time limit.</summary>
public sealed class FairQuest(Fair fair, QuestConfig row) : IQuest
{
    /// <summary>The guest or prop that the quest is about, as a key in <see cref="QuestRecordData"/>.</summary>
    readonly string target = $"{row.QuestTargetID}";

    public string Text => (QuestType)row.QuestType switch
    {
        QuestType.CompletedOrder => Lang.Text(LangKeyConst.Quest1, Goal),
        QuestType.UnlockGrid => Lang.Text(LangKeyConst.Quest2, Goal),
        QuestType.CompletedLevel => Lang.Text(LangKeyConst.Quest3, Goal),
        QuestType.ServerCustomer => Lang.Text(LangKeyConst.Quest4, GuestBook.NameOf(row.QuestTargetID), Goal),
        _ => Lang.Text(LangKeyConst.Quest5, LangKeyConst.GetPropNameById(row.QuestTargetID), Goal),
    };

    /// <summary>
    /// Reading this can create and save the fair's counters if it has none yet. A guest or prop
    /// that was never counted gives 0.
    /// </summary>
    public int Progress => (QuestType)row.QuestType switch
    {
        QuestType.CompletedOrder => fair.QuestProgress.completedOrderCount,
        QuestType.UnlockGrid => fair.QuestProgress.unlockGridCount,
        QuestType.CompletedLevel => fair.QuestProgress.completedLevel,
        QuestType.ServerCustomer => fair.QuestProgress.serverCustomerDic.GetValueOrDefault(target),
        _ => fair.QuestProgress.usePropDic.GetValueOrDefault(target),
    };

    public int Goal => row.QuestTargetValue;

    public RewardData Reward => new(row.QuestRewardID, row.QuestRewardCount);

    public bool IsClaimed => fair.IsClaimed(row.QuestID);

    public IReadOnlyList<RewardData> Claim()
    {
        // The fair records the claim before the item is added, and refuses a second one, so a
        // repeated call returns an empty list and gives nothing.
        if (!((IQuest)this).CanClaim || !fair.Claim(row.QuestID))
            return [];
        AdControl.I.ReportActivitySuccess(ActivityType.cityevent, row.QuestID);
        App.Make<IRedDotSystem>().RefreshNodeTriggerCondition(RedDotPath.CityEventQuestBtn);
        return ItemhControl.I.AddItem(row.QuestRewardID, row.QuestRewardCount);
    }

    /// <summary>For developers: sets the counter of the quest to its goal.</summary>
    internal void Finish_GM() => fair.Count(progress =>
    {
        switch ((QuestType)row.QuestType)
        {
            // The maximum keeps a counter that is already past the goal: with a goal of 10, 14
            // stays 14 and 3 becomes 10.
            case QuestType.CompletedOrder: progress.completedOrderCount = Math.Max(progress.completedOrderCount, Goal); break;
            case QuestType.UnlockGrid: progress.unlockGridCount = Math.Max(progress.unlockGridCount, Goal); break;
            case QuestType.CompletedLevel: progress.completedLevel = Math.Max(progress.completedLevel, Goal); break;
            case QuestType.ServerCustomer: progress.serverCustomerDic[target] = Goal; break;
            default: progress.usePropDic[target] = Goal; break;
        }
    });

    public void OpenPlace()
    {
        // Does nothing if the player is already in this fair's shop.
        if (LevelModelChangeCtrl.I.Current != fair.Level)
            CityEventControl.I.Play();
    }
}
