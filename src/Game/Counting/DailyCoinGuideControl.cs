using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Counting;

/// <summary>A step of the tutorial at the counting table. Places count from the middle of the target.</summary>
/// <param name="Margin">How much larger than its target the hole is.</param>
/// <param name="IsRead">A tap anywhere goes on.</param>
public readonly record struct CoinGuideStep(Vector2 Hand, float Turn, Vector2 Words, Vector2 Margin = default, Vector2 Shift = default, bool IsRead = false);

/// <summary>
/// Leads a new player through his first coins. How piles are put together he knows from his shop: here he sees what becomes of
/// ten coins and what they are worth, and asks for new ones.
/// </summary>
public sealed class DailyCoinGuideControl : ControlBase<DailyCoinGuideControl>
{
    static readonly Vector2 margin = new(2, 40), shift = new(0, 30);

    static readonly CoinGuideStep[] steps =
    [
        new(new(62, 166), 143.7f, new(125, 329), margin, shift),
        new(new(4, -110), -20, new(-32, -270), IsRead: true),
        new(new(0, 112), 211.7f, new(0, 311)),
    ];

    CoinActivityPlayUI? screen;

    public int CurGuideStep { get; private set; }

    public bool GuideIsOver => CoinActivityControl.I.IsCompletedGuide;

    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static DailyCoinGuideConfig? Row(int step) => ConfigMgr.Instance.dicDailyCoinGuide.Values.FirstOrDefault(row => row.guideStep == step);

    /// <summary>Whoever has not come to the end begins at the first step.</summary>
    public void Begin(CoinActivityPlayUI table)
    {
        if (GuideIsOver)
            return;
        (screen, CurGuideStep) = (table, 0);
        Show();
    }

    public void Stop()
    {
        screen = null;
        Screens.Close<DailyCoinGuideUI>();
    }

    /// <summary>The player has read the words.</summary>
    public void Read()
    {
        if (steps.ElementAtOrDefault(CurGuideStep).IsRead)
            GuideOver();
    }

    /// <summary>The finger shows where raised coins belong: tapped again they would only lie down.</summary>
    /// <param name="raised">Null when none are.</param>
    public void OnRaised(Container? raised)
    {
        if (!GuideIsOver && CurGuideStep == 0)
            Screens.GetUI<DailyCoinGuideUI>()?.PointOn(Tray(raised?.transform == Tray(1) ? 2 : 1));
    }

    /// <summary>Ten coins have become better ones.</summary>
    public void OnMerged()
    {
        if (CurGuideStep == 0)
            GuideOver();
    }

    /// <summary>The player has done what the step asked for.</summary>
    public void GuideOver()
    {
        if (GuideIsOver || screen == null)
            return;
        AdControl.I.ReportGuideOver(ActivityType.DayCoinActivity, CurGuideStep);
        CurGuideStep++;
        Show();
    }

    void Show()
    {
        if (CurGuideStep < steps.Length && Row(CurGuideStep) is { } row)
        {
            MsgDispatcher.SendMessage(steps[CurGuideStep].IsRead ? GlobalEventType.DailyCoinShowBlock : GlobalEventType.DailyCoinHideBlock);
            Screens.Show<DailyCoinGuideUI>().Point(Target(CurGuideStep), steps[CurGuideStep], row.guideTex, CurGuideStep == 0 ? Tray(2) : null);
            return;
        }
        CoinActivityControl.I.CompletedGuide();
        MsgDispatcher.SendMessage(GlobalEventType.DailyCoinHideBlock);
        Stop();
    }

    Transform Target(int step) => step switch
    {
        0 => Tray(1),
        1 => screen!.GetMergeCoinRectTrans,
        _ => screen!.GetSupplementBtnRect,
    };

    static Transform Tray(int id) => App.Make<IContainerManager>().GetContainerById(id).transform;
}
