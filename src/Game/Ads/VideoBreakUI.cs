using System.Text.Json;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;
using Zoqa.MainMenu;

namespace Zoqa.Ads;

/// <summary>A short break with a drink and its story. Who stays until the ring is full gets his reward.</summary>
public sealed class VideoBreakUI : BaseUI
{
    const float Seconds = 5;

    Image ring = null!;
    Text seconds = null!;
    bool isWatched;

    public VideoBreakUI() => UINode = EUINode.UIMessage;

    protected override void InitializeComponent()
    {
        (ring, seconds) = (Get<Image>("ring"), Get<Text>("seconds"));
        Get<Button>("close").AddClick(CloseSelf);
    }

    public override void Refresh()
    {
        LevelPopUI.ShowUppermost(isCovered: true);
        var drink = RandomHelper.Random([.. ConfigMgr.Instance.dicMilkTea.Values]);
        Get<Image>("drink").SetTexturesSprite("MilkTeaRes/" + drink.imgName);
        Get<Text>("name").SetLang(drink.name);
        Get<Text>("story").SetLang(drink.introContent);
        Tween.To(this, static screen => screen.ring.FillAmount, static (screen, share) => screen.Show(share), 1, Seconds)
            .Eased(Ease.Linear).Unscaled().OnComplete(End);
    }

    protected override void CloseBefore() => LevelPopUI.ShowUppermost();

    public override void Dispose()
    {
        Tween.KillAll(this);
        var answer = JsonSerializer.Serialize(new { videoFlag = GetArg<int>(0).ToString(), result = isWatched ? "0" : "1" });
        base.Dispose();
        AdsManager.afterVideo(answer);
    }

    void Show(float share)
    {
        ring.FillAmount = share;
        seconds.Value = MathF.Ceiling(Seconds * (1 - share)).ToString();
    }

    void End()
    {
        isWatched = true;
        CloseSelf();
    }
}
