using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.LevelUI;

/// <summary>The shop in the scene: the city behind the guests, and the counter.</summary>
public sealed class MainLevelPlayUIMono : Component
{
    /// <summary>The shop in the current scene; null if there is none.</summary>
    public static MainLevelPlayUIMono? I { get; private set; }

    public SpriteRenderer imgTopBg { get; set; } = null!;

    /// <summary>The picture of the counter and of the board below it.</summary>
    public SpriteRenderer game_img { get; set; } = null!;

    /// <summary>The cloth under the cup in the tutorial.</summary>
    public GameObject imgDiyGuide { get; set; } = null!;

    /// <summary>The lower part of the counter, in the colour of the city.</summary>
    public SpriteRenderer cityTable { get; set; } = null!;

    /// <summary>Leaves or snow drifting in front of the city. They belong to the shop front that the player has chosen.</summary>
    public ParticleSystem drift { get; set; } = null!;

    /// <summary>Shows the city whose picture has this name.</summary>
    public void SetImgTopBg(string name) => imgTopBg.Sprite = BundleStore.Content.Sprite(AssetsPathConst.CityBgTexturePath + name);

    /// <summary>Shows or hides the city and the counter. Some events have their own surroundings instead.</summary>
    public void ShowShop(bool isOpen)
    {
        foreach (var part in (ReadOnlySpan<SpriteRenderer>)[imgTopBg, game_img, cityTable])
            part.GameObject.SetActive(isOpen);
    }

    protected override void Awake() => I = this;

    protected override void OnDestroy() => I = null;
}
