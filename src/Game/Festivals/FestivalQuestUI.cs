using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The quests of a festival or a fair: first those with a reward to collect, last those that are completed.</summary>
public abstract class FestivalQuestUI : BaseUI
{
    const float RowHeight = 204, MoveTime = 0.5f;

    /// <summary>Seconds for which taps are ignored after the rows have moved, because they were meant for another row.</summary>
    const float IgnoreTapsTime = 0.8f;

    readonly List<QuestLoopItem> rows = [];
    double movedAt = double.NegativeInfinity;

    protected FestivalQuestUI()
    {
        OpenAnim = EUIAnim.ScaleIn;
        CloseAnim = EUIAnim.ScaleOut;
    }

    /// <summary>The quests in the order of their table.</summary>
    protected abstract IReadOnlyCollection<IQuest> Quests { get; }

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        CloseBy("CloseBtn", "Block");
        var first = Get("itemPrefab");
        var list = Get<ScrollRect>("QuestScrollView").Content!;
        var ready = Quests.Where(static quest => quest.CanClaim).Reverse();
        var others = Quests.Where(static quest => !quest.CanClaim).OrderBy(static quest => quest.IsClaimed);
        foreach (var quest in ready.Concat(others))
        {
            var row = new QuestLoopItem(this, quest);
            row.Instantiate(first, list);
            row.rectTransform.AnchoredPosition = PlaceOf(rows.Count);
            rows.Add(row);
        }
        first.SetActive(false);
        list.SetSize(Axis.Vertical, rows.Count * RowHeight);
    }

    public override void Dispose()
    {
        rows.ForEach(static row => row.Dispose());
        base.Dispose();
    }

    /// <summary>Collects the reward of a quest, and with it all other rewards of the same kind.</summary>
    internal void Claim(QuestLoopItem claimed)
    {
        var done = rows.FindAll(row => row.Quest.CanClaim && row.Quest.Reward.itemId == claimed.Quest.Reward.itemId);
        ItemhControl.I.DisplayGetItem([.. done.SelectMany(static row => row.Quest.Claim())]);
        done.ForEach(static row => row.Refresh());
        World.Current.Routines.Start(PutAside(done), this);
    }

    /// <summary>Leads the player to the place where they can do the quest.</summary>
    internal void OpenPlaceOf(QuestLoopItem row)
    {
        if (Time.RealNow < movedAt + MoveTime + IgnoreTapsTime)
            return;
        CloseSelf();
        row.Quest.OpenPlace();
    }

    /// <summary>Moves completed quests to the end of the list when the player has seen their reward.</summary>
    IEnumerator PutAside(List<QuestLoopItem> done)
    {
        yield return Wait.For(static () => !ItemhControl.IsShowing);
        if (rows[^done.Count..].SequenceEqual(done))
            yield break;
        movedAt = Time.RealNow;
        rows.RemoveAll(done.Contains);
        rows.AddRange(done);
        Tween.KillAll(this, complete: true);
        for (var i = 0; i < rows.Count - done.Count; i++)
            rows[i].rectTransform.AnchoredMoveTo(PlaceOf(i), MoveTime).Eased(Ease.InOutQuad).Unscaled().OwnedBy(this);
        foreach (var row in done)
        {
            row.transform.SetAsLastSibling();
            Tween.Sequence().Append(row.transform.ScaleTo(0, MoveTime / 2).Eased(Ease.InBack))
                .Append(() => row.rectTransform.AnchoredPosition = PlaceOf(rows.IndexOf(row)))
                .Append(row.transform.ScaleTo(1, MoveTime / 2).Eased(Ease.OutBack)).Unscaled().OwnedBy(this);
        }
    }

    static Vector2 PlaceOf(int row) => new(0, -(row + 0.5f) * RowHeight);
}
