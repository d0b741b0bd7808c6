using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The quests of a festival: first those whose rewards wait, last those that are over.</summary>
public abstract class FestivalQuestUI : BaseUI
{
    const float RowHeight = 204, MoveTime = 0.5f;

    /// <summary>After so long the player has seen which row lies under his finger now.</summary>
    const float TimeToSee = 0.8f;

    readonly List<QuestLoopItem> rows = [];
    double movedAt = double.NegativeInfinity;

    protected FestivalQuestUI() => (OpenAnim, CloseAnim) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut);

    /// <summary>In the order of their table.</summary>
    protected abstract IReadOnlyCollection<IQuest> Quests { get; }

    protected override void Awake()
    {
        DeleteCarControl.I.StopCheckClearRemindUI(false);
        CloseBy("CloseBtn", "Block");
        var (first, list) = (Get("itemPrefab"), Get<ScrollRect>("QuestScrollView").Content!);
        foreach (var quest in Quests.Where(static quest => quest.CanClaim).Reverse().Concat(Quests.Where(static quest => !quest.CanClaim).OrderBy(static quest => quest.IsClaimed)))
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

    internal void Claim(QuestLoopItem claimed)
    {
        claimed.Quest.Claim();
        claimed.Refresh();
        World.Current.Routines.Start(PutAside(claimed), this);
    }

    /// <summary>Not by a tap that was meant for the row before.</summary>
    internal void Go(QuestLoopItem row)
    {
        if (Time.RealNow < movedAt + MoveTime + TimeToSee)
            return;
        CloseSelf();
        row.Quest.Go();
    }

    /// <summary>When the player has seen the reward, its row goes to the end of the list.</summary>
    IEnumerator PutAside(QuestLoopItem claimed)
    {
        yield return Wait.For(static () => !ItemhControl.IsShowing);
        if (rows[^1] == claimed)
            yield break;
        movedAt = Time.RealNow;
        rows.Remove(claimed);
        rows.Add(claimed);
        Tween.KillAll(this, complete: true);
        for (var i = 0; i < rows.Count - 1; i++)
            rows[i].rectTransform.AnchoredMoveTo(PlaceOf(i), MoveTime).Eased(Ease.InOutQuad).Unscaled().OwnedBy(this);
        claimed.transform.SetAsLastSibling();
        Tween.Sequence().Append(claimed.transform.ScaleTo(0, MoveTime / 2).Eased(Ease.InBack))
            .Append(() => claimed.rectTransform.AnchoredPosition = PlaceOf(rows.Count - 1))
            .Append(claimed.transform.ScaleTo(1, MoveTime / 2).Eased(Ease.OutBack)).Unscaled().OwnedBy(this);
    }

    static Vector2 PlaceOf(int row) => new(0, -(row + 0.5f) * RowHeight);
}
