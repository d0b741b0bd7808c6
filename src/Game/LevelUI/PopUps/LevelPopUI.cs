using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// A pop-up over a level, the map or another screen. If several are open, only the uppermost is visible. In a level, those that
/// <see cref="MainFunUIPopType"/> lists wait in the queue of <see cref="MainLevelPlayUICtrl"/>, and open one after another.
/// </summary>
public abstract class LevelPopUI : BaseUI
{
    const float PopTime = 0.2f;
    const float InitialScale = 0.8f;

    bool hasPaused;

    protected LevelPopUI()
    {
        UINode = EUINode.UITip;
        OpenAnim = EUIAnim.Customize;
        CloseAnim = EUIAnim.Customize;
    }

    /// <summary>
    /// The type of the pop-up in the queue, by default the one with the name of its screen; null if it opens without waiting in
    /// the queue.
    /// </summary>
    protected virtual MainFunUIPopType? PopType => Enum.TryParse<MainFunUIPopType>(GetType().Name, out var type) ? type : null;

    /// <summary>Whether the game is paused while the pop-up is open. Reports do not count this time as playing time.</summary>
    protected virtual bool IsPause => false;

    // Only the start screen needs the delay, because a stray tap would open something else there.
    protected override float StrayTapSeconds => Screens.GetUI<StartUI>() is { IsVisible: true } ? base.StrayTapSeconds : 0;

    /// <summary>Shows only the uppermost of the open pop-ups, or none of them if something else covers them.</summary>
    internal static void ShowUppermost(bool isCovered = false)
    {
        var open = Screens.UIList.Values.OfType<LevelPopUI>().Where(static popUp => popUp is { isInstance: true, m_isDispose: false }).ToList();
        foreach (var popUp in open)
        {
            var alpha = popUp == open[^1] && !isCovered ? 1 : 0;
            for (var i = 0; i < popUp.transform.ChildCount; i++)
                popUp.transform.GetChild(i).GameObject.GetOrAddComponent<CanvasGroup>().FadeTo(alpha, PopTime / 2).Unscaled();
        }
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        hasPaused = IsPause;
        if (hasPaused)
        {
            AdControl.I.ReportLevelPause();
            GlobalData.PauseGame(true);
        }
        ShowUppermost();
        var group = gameObject.GetOrAddComponent<CanvasGroup>();
        group.Alpha = 0;
        transform.LocalScale = new(InitialScale);
        group.FadeTo(1, PopTime / 2).Unscaled();
        yield return transform.ScaleTo(1, PopTime).Eased(Ease.OutBack).Unscaled();
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        ShowUppermost();
        gameObject.GetOrAddComponent<CanvasGroup>().FadeTo(0, PopTime).Eased(Ease.InQuad).Unscaled();
        yield return transform.ScaleTo(InitialScale, PopTime).Eased(Ease.InBack).Unscaled();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (hasPaused)
        {
            GlobalData.PauseGame(false);
            AdControl.I.ReportLevelContinue();
        }
        if (PopType is { } type)
            MainLevelPlayUICtrl.I.popUITool.RemoveStartUIPopType(type, true);
    }

    /// <summary>
    /// Connects a button with a short break or a ticket, which pays once and closes the pop-up. The player is also paid if the
    /// pop-up has closed during the break.
    /// </summary>
    protected void OfferBreak(string name, int place, Action pay)
    {
        var button = Get<UIVideoBtn>(name);
        var isPaid = false;
        button.ResetVideoBtnData(place);
        button.AddVideoPlayCallBack(success =>
        {
            if (!success || isPaid)
                return;
            isPaid = true;
            pay();
            if (!m_isDispose)
                CloseSelf();
        });
    }

    /// <summary>
    /// Lets Enter and Space accept the short break, but never spend a ticket. Only for pop-ups that the player has opened.
    /// </summary>
    protected void AcceptByKey(string offer, string refusal)
    {
        Get<DefaultButton>(offer).NeedsDecision = UIVideoBtn.HasTicket;
        Get<DefaultButton>(refusal).Enabled = false;
    }

    /// <summary>Shows what the larger reward costs: a shared picture, a ticket or a short break.</summary>
    /// <param name="afterBreak">Key of the text for a short break.</param>
    protected void ShowPrice(bool isShared, string afterBreak = "MulCollectionUI_more") =>
        Get<Text>("more").SetLang(isShared ? "MulCollectionUI_share" : UIVideoBtn.HasTicket ? "MulCollectionUI_ticket" : afterBreak);

    /// <summary>
    /// Offers a reward for a shared picture instead of a short break, if <see cref="ShareControl.GetShowShare"/> allows it. The
    /// player is also paid if the pop-up has closed by then.
    /// </summary>
    /// <param name="replaced">Name of the button that this one replaces.</param>
    /// <returns>Whether the picture is offered.</returns>
    protected bool OfferShare(string name, string replaced, Action pay)
    {
        if (!ShareControl.I.GetShowShare(GetType().Name))
            return false;
        Get(replaced).SetActive(false);
        Get(name).SetActive(true);
        Get<Button>(name).AddClick(() =>
        {
            // Remove the listener first, so that a second tap does not pay twice.
            MsgDispatcher.RemoveEventListener(GlobalEventType.ShareComplete, OnShared);
            MsgDispatcher.AddEventListener(GlobalEventType.ShareComplete, OnShared);
            ShareControl.I.Share(GetType().Name);
        });
        return true;

        void OnShared(object[] args)
        {
            MsgDispatcher.RemoveEventListener(GlobalEventType.ShareComplete, OnShared);
            if (args is not [string by, true] || by != GetType().Name)
                return;
            pay();
            if (!m_isDispose)
                CloseSelf();
        }
    }
}
