using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The journey with its stops, two for every grade. The road winds from side to side.</summary>
public sealed class TravelFundUI : BaseUI
{
    /// <summary>Space above the first stop for the player's cup.</summary>
    const float HeadRoom = 50;

    const float ScrollTime = 0.8f;

    readonly DynamicListProvider<TravelFundConfig> provider = new();

    public TravelFundUI()
    {
        OpenAnim = EUIAnim.FadeIn;
        CloseAnim = EUIAnim.FadeOut;
    }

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

    /// <summary>
    /// Scrolls to the first treat that the player can take, or otherwise to the latest stop that they have reached.
    /// </summary>
    void GoToNext(float seconds = 0)
    {
        var next = provider.datas.FindIndex(Fund.IsOpen);
        if (next < 0)
            next = provider.datas.FindLastIndex(TravelFundControl.IsReached);
        provider.CenteredWithIndex(Math.Max(0, next), seconds);
    }
}
