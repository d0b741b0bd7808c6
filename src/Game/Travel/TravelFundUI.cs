using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The way with its stops, two for every grade. It winds from side to side.</summary>
public sealed class TravelFundUI : BaseUI
{
    /// <summary>Room for the player's cup above the first stop.</summary>
    const float HeadRoom = 50;

    const float ScrollTime = 0.8f;

    readonly DynamicListProvider<TravelFundConfig> provider = new();

    public TravelFundUI() => (OpenAnim, CloseAnim) = (EUIAnim.FadeIn, EUIAnim.FadeOut);

    static TravelFundControl Fund => TravelFundControl.I;

    public override void Refresh()
    {
        provider.RefreshSoft();
        Get<Button>("btn_all").Interactable = Fund.HasOpen;
    }

    protected override void Awake()
    {
        CloseBy("btn_close");
        Get<Button>("btn_all").AddClick(() => Take([.. Fund.Stops]));
        provider.datas = [.. Fund.Stops.Chunk(2).SelectMany(static (pair, row) => row % 2 == 0 ? pair : pair.Reverse())];
        Get<DynamicList>("dynamicList").SpaceList = [HeadRoom];
        Get<DynamicList>("dynamicList").InitRendererList<TravelFundItem>(provider);
        GoToNext();
        AdControl.I.ReportActivityEnter("travelfund");
    }

    internal void Take(params TravelFundConfig[] stops)
    {
        Fund.Take(stops);
        Refresh();
        GoToNext(ScrollTime);
    }

    /// <summary>What can be taken, or else how far the player has come and what is next.</summary>
    void GoToNext(float seconds = 0) =>
        provider.CenteredWithIndex(Math.Max(0, provider.datas.FindIndex(Fund.IsOpen) is >= 0 and var open ? open : provider.datas.FindLastIndex(TravelFundControl.IsReached)), seconds);
}
