using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>A bubble that says something short where it was put, and goes by itself.</summary>
sealed class TipBubble
{
    const string Come = "zoqa_eff_TexBg_start", Go = "zoqa_eff_TexBg_end";

    readonly GameObject bubble;
    readonly Animation clips;
    readonly Text words;
    Tween end;

    /// <param name="bubble">It has both clips.</param>
    public TipBubble(GameObject bubble, Text words)
    {
        (this.bubble, this.words, clips) = (bubble, words, bubble.GetComponent<Animation>()!);
        clips.Ended += clip =>
        {
            if (clip == Go)
                Hide();
        };
    }

    public void Say(string text)
    {
        Hide();
        words.Value = text;
        bubble.SetActive(true);
        clips.Play(Come);
        end = Tween.Call((float)ConfigMgr.Instance.settingConfig.CityTipExitTime, () => clips.Play(Go)).OwnedBy(clips);
    }

    public void Hide()
    {
        end.Kill();
        bubble.SetActive(false);
    }
}
