using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;
using Zoqa.Engine.Typography;

namespace Zoqa.Map;

/// <summary>A few words over a city, for a moment.</summary>
sealed class MapTip(Transform map)
{
    const float Above = 0.8f;

    GameObject? shown;

    public void Show(Transform over, string text)
    {
        shown?.Destroy();
        var tip = shown = BundleStore.Content.Load<Template>(AssetPath.Template("prefabs/citytip")).Instantiate(map);
        tip.Transform.Position = over.Position + new Vector3(0, Above, 0);
        tip.FindDeep("cityTipTex")!.GetComponent<TextRenderer>()!.Value = text;
        Tween.Call((float)ConfigMgr.Instance.settingConfig.CityTipExitTime, () =>
        {
            var leaving = tip.GetComponent<Animation>()!;
            leaving.Play("zoqa_eff_TexBg_end");
            leaving.Ended += _ => tip.Destroy();
        }).OwnedBy(tip);
    }
}
