using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A jigsaw puzzle. In the template, its pieces are in their correct places.</summary>
public sealed class Jigsaw : Component
{
    const int Columns = 3;

    /// <summary>Distance from its place, in layout units, within which a dropped piece moves there by itself.</summary>
    const float SnapDistance = 60;

    readonly Dictionary<RectTransform, Vector2> homes = [];

    /// <summary>Path of the texture below "Textures".</summary>
    public string Picture { get; set; } = "";

    /// <summary>Area where the pieces lie at first.</summary>
    public RectTransform Heap { get; set; } = null!;

    /// <summary>Moves the remaining pieces to their places.</summary>
    public Button Help { get; set; } = null!;

    /// <summary>Played when all pieces are in their places.</summary>
    public GameObject Cheers { get; set; } = null!;

    protected override void Awake()
    {
        var layout = GetComponent<MidLayoutNoSort>()!;
        layout.GetPos();
        var picture = BundleStore.Content.Load<Texture>(AssetPath.Picture(Picture));
        foreach (var (i, place) in layout.GetPosList(Transform.ChildCount).Index().ToList())
            Cut(picture, i, place);
        Help.Clicked += () =>
        {
            foreach (var piece in homes.Keys.Where(piece => !IsHome(piece)))
                GoHome(piece);
        };
    }

    protected override void OnEnable()
    {
        var area = Heap.Rect;
        foreach (var piece in homes.Keys)
            piece.Position = Heap.TransformPoint(new(RandomHelper.Random(area.X, area.Right), RandomHelper.Random(area.Y, area.Top), 0));
    }

    void Cut(Texture picture, int index, Vector2 home)
    {
        var piece = (RectTransform)Transform.GetChild(index);
        homes[piece] = home;
        var image = piece.GetComponent<RawImage>()!;
        image.Texture = picture;
        image.ShowCell(index + 1, Columns);
        var hand = DragEventListener.Get(piece.GameObject);
        hand.onBeginDrag = _ =>
        {
            Tween.KillAll(piece);
            piece.SetAsLastSibling();
        };
        hand.onDrag = e => piece.LocalPosition = new(Transform.ScreenToLocal(e.Position), 0);
        hand.onEndDrag = _ =>
        {
            if (Vector2.Distance(piece.AnchoredPosition, home) < SnapDistance)
                GoHome(piece);
        };
    }

    void GoHome(RectTransform piece) => piece.AnchoredMoveTo(homes[piece], 0.3f).Eased(Ease.OutCubic).OwnedBy(this).OnComplete(() =>
    {
        if (homes.Keys.All(IsHome))
            PlayOnTap.Play(Cheers);
    });

    bool IsHome(RectTransform piece) => piece.AnchoredPosition == homes[piece];
}
