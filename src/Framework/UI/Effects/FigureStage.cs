using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Figures that are drawn aside into one picture, of which images show a part each: however many show the same figure, it
/// moves and is drawn once. When the stage goes, they are empty.
/// </summary>
public sealed class FigureStage : Component
{
    /// <summary>The cameras of the screen do not see this layer.</summary>
    const int Layer = 13;

    const int Columns = 5, Rows = 8;

    /// <summary>All turn round together after a dance.</summary>
    const float DanceTime = 4.8f, TurnTime = 0.1f;

    /// <summary>Where a figure stands in its place, in layout units.</summary>
    const float Floor = 30;

    static readonly Vector2 size = new(1080, 1920), place = size / new Vector2(Columns, Rows);

    readonly Texture picture = new("figures", 720, 1280);
    readonly List<Figure> figures = [];
    GameObject canvas = null!;
    Camera camera = null!;

    /// <summary>Shows a figure in an image instead of what was there.</summary>
    /// <param name="path">That of a template that stands on its origin, such as "Effect/UI/dancer-bobo".</param>
    public void Show(RawImage image, string path)
    {
        Leave(image);
        var figure = figures.Find(figure => figure.Path == path) ?? Invite(path);
        figure.Images.Add(image);
        (image.Texture, image.UvRect) = (picture, figure.Part);
        Rest();
    }

    /// <summary>A figure that no image shows waits for the next.</summary>
    public void Leave(RawImage image)
    {
        if (figures.Find(figure => figure.Images.Remove(image)) == null)
            return;
        image.Texture = null;
        Rest();
    }

    protected override void Awake()
    {
        foreach (var other in GameObject.World.Roots.SelectMany(static root => root.GetComponentsInChildren<Camera>(includeInactive: true)))
            other.CullingMask &= ~(1 << Layer);
        canvas = GameObject.Rect("figures");
        canvas.Layer = Layer;
        canvas.AddComponent<CanvasScaler>();
        canvas.AddComponent<Canvas>().ReceivesPointers = false;
        camera = new GameObject("camera", canvas.Transform).AddComponent<Camera>();
        (camera.CullingMask, camera.TargetTexture) = (1 << Layer, picture);
    }

    protected override void Update()
    {
        var dances = Time.Now / DanceTime;
        // One way in the first dance, the other way in the second.
        var turned = Math.Clamp(1 - 2 * (float)(dances % 1) * DanceTime / TurnTime, -1, 1) * ((int)dances % 2 == 0 ? -1 : 1);
        foreach (var figure in figures)
            figure.Place.LocalScale = new(turned, 1, 1);
    }

    protected override void OnDestroy()
    {
        foreach (var figure in figures)
            figure.Clear();
        canvas.Destroy();
        picture.Dispose();
    }

    /// <summary>When all places are taken, the figure that the fewest images show makes room.</summary>
    Figure Invite(string path)
    {
        var figure = figures.Count < Columns * Rows ? Build() : figures.MinBy(static figure => figure.Images.Count)!;
        figure.Clear();
        figure.Path = path;
        Load(figure, path);
        return figure;
    }

    Figure Build()
    {
        var corner = new Vector2(figures.Count % Columns, figures.Count / Columns) * place;
        var stand = GameObject.Rect("place", canvas.Transform).RectTransform;
        stand.AnchoredPosition = corner + new Vector2(place.X / 2, Floor) - size / 2;
        Figure figure = new(stand, new(corner.X / size.X, corner.Y / size.Y, 1f / Columns, 1f / Rows));
        figures.Add(figure);
        return figure;
    }

    static async void Load(Figure figure, string path)
    {
        var made = await GameFrameEntry.GetModule<AssetbundleModule>().LoadPrefab(path);
        if (made != null && (figure.Path != path || !figure.Place.GameObject.Exists()))
            made.Destroy();
        else
            made?.Transform.SetParentAtOrigin(figure.Place);
    }

    void Rest()
    {
        foreach (var figure in figures)
            figure.Place.GameObject.SetActive(figure.Images.Count > 0);
        camera.GameObject.SetActive(figures.Exists(static figure => figure.Images.Count > 0));
    }

    sealed class Figure(RectTransform place, Rect part)
    {
        public string Path { get; set; } = "";

        public RectTransform Place => place;

        /// <summary>Its part of the picture.</summary>
        public Rect Part => part;

        public HashSet<RawImage> Images { get; } = [];

        public void Clear()
        {
            foreach (var image in Images)
                image.Texture = null;
            Images.Clear();
            Place.ClearChild();
        }
    }
}
