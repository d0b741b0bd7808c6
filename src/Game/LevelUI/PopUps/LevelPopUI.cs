using System.Collections;
using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>
/// A pop-up over a level. Most wait their turn in the queue of <see cref="MainLevelPlayUICtrl"/>, and let the next one come
/// when they close.
/// </summary>
public abstract class LevelPopUI : BaseUI
{
    const float PopTime = 0.2f;
    const float FirstSize = 0.8f;

    bool hasPaused;

    protected LevelPopUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UITip, EUIAnim.Customize, EUIAnim.Customize);

    /// <summary>How the queue knows it, by default like the screen itself; null for one that is opened past the queue.</summary>
    protected virtual MainFunUIPopType? PopType => Enum.TryParse<MainFunUIPopType>(GetType().Name, out var type) ? type : null;

    /// <summary>The game stands still under it, and reports do not count its time as play.</summary>
    protected virtual bool IsPause => false;

    /// <summary>On the map a stray tap would lead elsewhere. A board is played on at once.</summary>
    protected override float TimeToNotice => GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>() is { IsVisible: true } ? base.TimeToNotice : 0;

    /// <summary>Of pop-ups that lie over each other only the uppermost is seen, and none when something else covers them all.</summary>
    internal static void ShowUppermost(bool isCovered = false)
    {
        var open = GameFrameEntry.GetModule<UIModule>().UIList.Values.OfType<LevelPopUI>().Where(static popUp => popUp is { isInstance: true, m_isDispose: false }).ToList();
        foreach (var popUp in open)
            for (var i = 0; i < popUp.transform.ChildCount; i++)
                popUp.transform.GetChild(i).GameObject.GetOrAddComponent<CanvasGroup>().FadeTo(popUp == open[^1] && !isCovered ? 1 : 0, PopTime / 2).Unscaled();
    }

    protected override IEnumerator OpenAnimCustomize()
    {
        if (hasPaused = IsPause)
        {
            AdControl.I.ReportLevelPause();
            GlobalData.PauseGame(true);
        }
        ShowUppermost();
        var group = gameObject.GetOrAddComponent<CanvasGroup>();
        (group.Alpha, transform.LocalScale) = (0, new(FirstSize));
        group.FadeTo(1, PopTime / 2).Unscaled();
        yield return transform.ScaleTo(1, PopTime).Eased(Ease.OutBack).Unscaled();
    }

    protected override IEnumerator CloseAnimCustomize()
    {
        ShowUppermost();
        gameObject.GetOrAddComponent<CanvasGroup>().FadeTo(0, PopTime).Eased(Ease.InQuad).Unscaled();
        yield return transform.ScaleTo(FirstSize, PopTime).Eased(Ease.InBack).Unscaled();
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
    /// Pays once after a watched video, or for a ticket, and closes. Who watched to the end is paid also when the pop-up had to
    /// go meanwhile.
    /// </summary>
    protected void Offer(string name, int place, Action pay)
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

    /// <summary>For what the player has asked for himself: Enter and Space take the break, but give no ticket.</summary>
    protected void AnswerKeys(string offer, string refusal)
    {
        Get<EnterKey>(offer).Asks = UIVideoBtn.HasTicket;
        Get<EnterKey>(refusal).Enabled = false;
    }

    /// <summary>Says over the button that gives more what it asks for.</summary>
    /// <param name="afterBreak">The words for a break.</param>
    protected void NamePrice(bool isShared, string afterBreak = "MulCollectionUI_more") =>
        Get<Text>("more").SetLang(isShared ? "MulCollectionUI_share" : UIVideoBtn.HasTicket ? "MulCollectionUI_ticket" : afterBreak);

    /// <summary>Pays for a shared picture instead, when it is time to offer that; as surely as <see cref="Offer"/> does.</summary>
    /// <param name="replaced">What stands in its place otherwise.</param>
    /// <returns>Whether it is time.</returns>
    protected bool OfferShare(string name, string replaced, Action pay)
    {
        if (!ShareControl.I.GetShowShare(GetType().Name))
            return false;
        Get(replaced).SetActive(false);
        Get(name).SetActive(true);
        Get<Button>(name).AddClick(() =>
        {
            // Two taps are still one picture.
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
