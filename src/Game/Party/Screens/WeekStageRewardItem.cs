using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Party;

/// <summary>A stage of the reward bar: stickers for reaching a number of drinks.</summary>
/// <param name="claim">Collects the stickers. Gets the number of drinks, and the position from which the stickers fly.</param>
public sealed class WeekStageRewardItem(int drinks, int stickers, Action<int, Vector3> claim) : BaseItem
{
    static WeekLimitChallControl Party => WeekLimitChallControl.I;

    /// <param name="distance">The distance from the previous stage; 0 for the first.</param>
    public void Place(float x, float distance)
    {
        rectTransform.AnchoredPosition = new(x, 0);
        Get("imgLink").SetActive(distance > 0);
        Get("imgLink").RectTransform.SizeDelta = Get("imgLink").RectTransform.SizeDelta with { X = distance };
    }

    public override void Refresh()
    {
        var isReached = Party.Best >= drinks;
        var isClaimed = Party.IsClaimed(drinks);
        foreach (var reached in (ReadOnlySpan<string>)["imgCom", "imgComLink"])
            Get(reached).SetActive(isReached);
        foreach (var ahead in (ReadOnlySpan<string>)["texFlg", "imgNoComLink", "imgNoGet"])
            Get(ahead).SetActive(!isReached);
        Get("imgWaitGet").SetActive(isReached && !isClaimed);
        Get("imgComGet").SetActive(isClaimed);
    }

    protected override void Awake()
    {
        Get<Text>("texFlg").Value = drinks.ToString();
        Get<Text>("texNum1").Value = Get<Text>("texNum2").Value = "×" + stickers;
        Get<Button>("imgWaitGet").AddClick(() =>
        {
            claim(drinks, Get("imgWaitGet").Transform.Position);
            Refresh();
        });
        Refresh();
    }
}
