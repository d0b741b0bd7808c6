using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Party;

/// <summary>Stickers that wait at a number of drinks.</summary>
/// <param name="claim">Takes those of so many drinks from where they lie.</param>
public sealed class WeekStageRewardItem(int drinks, int stickers, Action<int, Vector3> claim) : BaseItem
{
    static WeekLimitChallControl Party => WeekLimitChallControl.I;

    /// <param name="way">How far it is from the one before; 0 for the first.</param>
    public void Place(float x, float way)
    {
        rectTransform.AnchoredPosition = new(x, 0);
        Get("imgLink").SetActive(way > 0);
        Get("imgLink").RectTransform.SizeDelta = Get("imgLink").RectTransform.SizeDelta with { X = way };
    }

    public override void Refresh()
    {
        var (isReached, isClaimed) = (Party.Best >= drinks, Party.IsClaimed(drinks));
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
