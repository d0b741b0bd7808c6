/*
 * Puts one text bubble at a time over a city and asks the MapView to bring it into view. Each
 * bubble carries its own timer, which plays a closing clip and destroys the bubble when the clip
 * ends.
 */
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.Typography;

namespace Zoqa.Map;

/// <summary>The speech bubble over a city. It closes by itself.</summary>
sealed class MapTip(MapView view)
{
    const float Above = 1.3f, Margin = 0.3f, TimeToReveal = 0.3f;

    GameObject? shown;
    MapCity? city;

    public bool IsShown => shown.Exists();

    /// <summary>Shows a text over a city. If the bubble of this city is open already, closes it instead.</summary>
    public void Show(MapCity over, string text)
    {
        // Has to be worked out before the lines below destroy the bubble and overwrite the city.
        var isAgain = shown.Exists() && city == over;
        shown?.Destroy();
        shown = null;
        city = over;
        if (isAgain)
            return;
        var tip = shown = BundleStore.Content.Load<Template>(AssetPath.Template("prefabs/citytip")).Instantiate(view.Transform);
        tip.Transform.Position = over.Point.Position + new Vector3(0, Above, 0);
        var words = tip.FindDeep("cityTipTex")!.GetComponent<TextRenderer>()!;
        var bubble = tip.FindChild("bubble")!.GetComponent<SpriteRenderer>()!;
        words.Value = text;
        // Only the width can grow with the text: the 0 keeps the drawn height.
        bubble.Size = Vector2.Max(bubble.DrawnSize, new(words.Bounds.Width + 2 * Margin, 0));
        view.Reveal(tip.Transform, bubble.Size, TimeToReveal);
        // The callback uses the local tip, not the field, so an old timer can't close a newer
        // bubble.
        Tween.Call((float)Settings.CityTipExitTime + ReadingTime.Of(text), () =>
        {
            var leaving = tip.GetComponent<Animation>()!;
            leaving.Play("zoqa_eff_TexBg_end");
            leaving.Ended += _ => tip.Destroy();
        }).OwnedBy(tip);
    }
}
