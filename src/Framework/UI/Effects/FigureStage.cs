using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>
/// Draws animated figures off-screen into a single texture, of which each image shows a part. A figure is drawn only once, even
/// if several images show it. Destroying the stage empties all images.
/// </summary>
public sealed class FigureStage : Component
{
    /// <summary>Layer for the figures, which all other cameras ignore.</summary>
    const int Layer = 13;

    const int Columns = 5, Rows = 8;

    /// <summary>Seconds that a dance lasts, and seconds for the turn that all figures make after it.</summary>
    const float DanceTime = 4.8f, TurnTime = 0.1f;

    /// <summary>Distance of the figures from the lower edge of their cells, in layout units.</summary>
    const float FloorHeight = 30;

    static readonly Vector2 size = new(1080, 1920), cellSize = size / new Vector2(Columns, Rows);

    readonly Texture picture = new("figures", 720, 1280);
    readonly List<Figure> figures = [];
    GameObject canvas = null!;
    Camera camera = null!;

    /// <summary>Shows a figure in an image, and replaces the one that was there.</summary>
    /// <param name="path">Path of a template with the feet of the figure at its origin, such as "Effect/UI/dancer-bobo".</param>
    public void Show(RawImage image, string path)
    {
        Clear(image);
        var figure = figures.Find(figure => figure.Path == path) ?? Add(path);
        figure.Images.Add(image);
        image.Texture = picture;
        image.UvRect = figure.Part;
        DeactivateUnused();
    }

    /// <summary>Empties an image. Its figure is kept for later, even if no other image shows it.</summary>
    public void Clear(RawImage image)
    {
        if (figures.Find(figure => figure.Images.Remove(image)) == null)
            return;
        image.Texture = null;
        DeactivateUnused();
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
        camera.CullingMask = 1 << Layer;
        camera.TargetTexture = picture;
    }

    protected override void Update()
    {
        var dances = Time.Now / DanceTime;
        // At the start of each dance, the figures turn around: their horizontal scale changes from 1 to -1, or back.
        var facing = Math.Clamp(1 - 2 * (float)(dances % 1) * DanceTime / TurnTime, -1, 1) * ((int)dances % 2 == 0 ? -1 : 1);
        foreach (var figure in figures)
            figure.Place.LocalScale = new(facing, 1, 1);
    }

    protected override void OnDestroy()
    {
        foreach (var figure in figures)
            figure.Clear();
        canvas.Destroy();
        picture.Dispose();
    }

    /// <summary>Adds a figure. If all cells are in use, it replaces the figure that the fewest images show.</summary>
    Figure Add(string path)
    {
        var figure = figures.Count < Columns * Rows ? Build() : figures.MinBy(static figure => figure.Images.Count)!;
        figure.Clear();
        figure.Path = path;
        Load(figure, path);
        return figure;
    }

    Figure Build()
    {
        var corner = new Vector2(figures.Count % Columns, figures.Count / Columns) * cellSize;
        var stand = GameObject.Rect("place", canvas.Transform).RectTransform;
        stand.AnchoredPosition = corner + new Vector2(cellSize.X / 2, FloorHeight) - size / 2;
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

    void DeactivateUnused()
    {
        foreach (var figure in figures)
            figure.Place.GameObject.SetActive(figure.Images.Count > 0);
        camera.GameObject.SetActive(figures.Exists(static figure => figure.Images.Count > 0));
    }

    sealed class Figure(RectTransform place, Rect part)
    {
        public string Path { get; set; } = "";

        public RectTransform Place => place;

        /// <summary>The part of the texture that shows the figure.</summary>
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
