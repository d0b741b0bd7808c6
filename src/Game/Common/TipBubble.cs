using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Common;

/// <summary>A speech bubble with a short tip, which disappears by itself.</summary>
sealed class TipBubble
{
    const string OpenClip = "zoqa_eff_TexBg_start", CloseClip = "zoqa_eff_TexBg_end";

    readonly GameObject bubble;
    readonly Animation clips;
    readonly Text words;
    Tween end;

    /// <param name="bubble">The object of the bubble. It needs an <see cref="Animation"/> with both clips.</param>
    public TipBubble(GameObject bubble, Text words)
    {
        this.bubble = bubble;
        this.words = words;
        clips = bubble.GetComponent<Animation>()!;
        clips.Ended += clip =>
        {
            if (clip == CloseClip)
                Hide();
        };
    }

    public void Show(string text)
    {
        Hide();
        words.Value = text;
        bubble.SetActive(true);
        clips.Play(OpenClip);
        end = Tween.Call((float)Settings.CityTipExitTime, () => clips.Play(CloseClip)).OwnedBy(clips);
    }

    public void Hide()
    {
        end.Kill();
        bubble.SetActive(false);
    }
}
