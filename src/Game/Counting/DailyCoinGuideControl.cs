using System.Numerics;
using Zoqa.Container;
using Zoqa.Engine;

namespace Zoqa.Counting;

/// <summary>A step of the tutorial at the counting table. All positions are relative to the middle of the target.</summary>
/// <param name="Turn">Rotation of the finger in degrees.</param>
/// <param name="Margin">Difference between the size of the highlight and that of its target.</param>
/// <param name="IsRead">Whether a tap anywhere leads to the next step.</param>
public readonly record struct CoinGuideStep(
    Vector2 Hand, float Turn, Vector2 Words, Vector2 Margin = default, Vector2 Shift = default, bool IsRead = false);

/// <summary>
/// The tutorial of the counting table. The player merges ten coins, sees the better ones and their value, and asks for new coins.
/// </summary>
public sealed class DailyCoinGuideControl : ControlBase<DailyCoinGuideControl>
{
    const int Lift = 0, Put = 1, Merge = 2, Prize = 3;

    static readonly Vector2 margin = new(2, 40), shift = new(0, 30);

    static readonly CoinGuideStep[] steps =
    [
        new(new(62, 166), 143.7f, new(125, 329), margin, shift),
        new(new(4, 230), 188, new(-22, 400), margin, shift),
        new(new(4, 190), 188, new(-22, 376), margin, shift, IsRead: true),
        new(new(4, -110), -20, new(-32, -270), IsRead: true),
        new(new(0, 112), 211.7f, new(0, 311)),
    ];

    CoinActivityPlayUI? screen;

    public int CurGuideStep { get; private set; }

    public bool GuideIsOver => CoinActivityControl.I.IsCompletedGuide;

    /// <summary>Whether the raised coins stay raised, because the player has to put them somewhere.</summary>
    public bool KeepsRaised => !GuideIsOver && CurGuideStep == Put;

    static DailyCoinGuideConfig? Row(int step) => Tables.dicDailyCoinGuide.Values.FirstOrDefault(row => row.guideStep == step);

    /// <summary>Starts the tutorial with its first step, unless the player has finished it.</summary>
    public void Begin(CoinActivityPlayUI table)
    {
        if (GuideIsOver)
            return;
        screen = table;
        CurGuideStep = 0;
        Show();
    }

    public void Stop()
    {
        screen = null;
        Screens.Close<DailyCoinGuideUI>();
    }

    /// <summary>Called when the player taps after reading a text.</summary>
    public void OnTextRead()
    {
        if (steps.ElementAtOrDefault(CurGuideStep).IsRead)
            GuideOver();
    }

    /// <summary>
    /// Called when the player drops coins. Accepts them for the right tray, even if its highlight is not there yet.
    /// </summary>
    public void OnCoinsDropped(Vector2 point)
    {
        var table = App.Make<IContainerManager>();
        if (KeepsRaised && table.TouchedAt(point) is { } tray && tray == table.GetContainerById(2))
            table.Tap(tray);
    }

    /// <summary>Called when the player has done what the step asks for. Shows the next one.</summary>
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
            screen!.PointAt(CurGuideStep is Lift or Put ? Target(CurGuideStep) : null);
            Screens.Show<DailyCoinGuideUI>().Point(Target(CurGuideStep), steps[CurGuideStep], row.guideTex);
            return;
        }
        CoinActivityControl.I.CompletedGuide();
        MsgDispatcher.SendMessage(GlobalEventType.DailyCoinHideBlock);
        Stop();
    }

    Transform Target(int step) => step switch
    {
        Lift => Tray(1),
        Put or Merge => Tray(2),
        Prize => screen!.GetMergeCoinRectTrans,
        _ => screen!.GetSupplementBtnRect,
    };

    static Transform Tray(int id) => App.Make<IContainerManager>().GetContainerById(id).transform;
}
