using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.LevelUI;

/// <summary>The shop in the scene: what lies behind the customers, and their places at the counter.</summary>
public sealed class MainLevelPlayUIMono : Component
{
    /// <summary>Null while no level is on the screen.</summary>
    public static MainLevelPlayUIMono? I { get; private set; }

    public SpriteRenderer imgTopBg { get; set; } = null!;

    /// <summary>The counter and, below it, the board.</summary>
    public SpriteRenderer game_img { get; set; } = null!;

    /// <summary>Lies under the first drink of a new player.</summary>
    public GameObject imgDiyGuide { get; set; } = null!;

    /// <summary>Lies on the lower part of the counter, in the colour of the city.</summary>
    public SpriteRenderer cityTable { get; set; } = null!;

    /// <summary>Before the city: leaves or snow, as the shop's front has them.</summary>
    public ParticleSystem drift { get; set; } = null!;

    /// <summary>Shows the city of this name.</summary>
    public void SetImgTopBg(string name) => imgTopBg.Sprite = BundleStore.Content.Sprite(AssetsPathConst.CityBgTexturePath + name);

    /// <summary>Places of events have their own surroundings.</summary>
    public void ShowShop(bool isOpen)
    {
        foreach (var part in (ReadOnlySpan<SpriteRenderer>)[imgTopBg, game_img, cityTable])
            part.GameObject.SetActive(isOpen);
    }

    protected override void Awake() => I = this;

    protected override void OnDestroy() => I = null;
}
