using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Drawing;

/// <summary>Knows the cameras and what they see, in the order in which it is drawn.</summary>
sealed class Stage
{
    /// <summary>What is out of focus is drawn smaller.</summary>
    const int BlurScale = 2;

    readonly Lineup lineup = new();
    readonly Patches changes = new();
    readonly Stills stills;
    readonly Painter painter;
    readonly List<Camera> cameras = [];
    readonly List<Renderer> renderers = [], overlays = [];
    readonly List<PickArea> pickAreas = [];
    readonly World world;
    int sortedAt = -1, seenAt = -1;
    bool isShrinking;

    public Stage(World world) => (this.world, stills, painter) = (world, stills = new(lineup, changes), new(stills));

    /// <summary>The lowest camera that draws on the screen.</summary>
    public Camera? MainCamera
    {
        get
        {
            Sort();
            return cameras.Find(static camera => camera.TargetTexture == null);
        }
    }

    /// <summary>The lowest first.</summary>
    public List<Camera> Cameras
    {
        get
        {
            Sort();
            return cameras;
        }
    }

    /// <summary>Everything that takes a place of its own, from back to front.</summary>
    public List<Renderer> Renderers
    {
        get
        {
            Sort();
            return renderers;
        }
    }

    /// <summary>The front-most camera that shows an object on the screen.</summary>
    public Camera? CameraOf(GameObject gameObject)
    {
        Sort();
        for (var i = cameras.Count - 1; i >= 0; i--)
            if (cameras[i].TargetTexture == null && cameras[i].Sees(gameObject))
                return cameras[i];
        return null;
    }

    /// <inheritdoc cref="World.ShrinkTextures"/>
    public void ShrinkTextures()
    {
        isShrinking = true;
        world.Redraw();
    }

    /// <summary>Draws a picture, or only what looks different on a canvas that still shows the last one. Returns the parts that it has drawn.</summary>
    public IReadOnlyList<SKRectI> Draw(SKCanvas canvas, int width, int height, bool isAnew, bool isKept = true)
    {
        FindSeen();
        painter.KeepsCopies = !isShrinking;
        foreach (var camera in cameras)
            // Nobody knows who keeps a texture for how long: on the graphics processor it would be lost with the driver, and freed on a wrong thread.
            if (camera.TargetTexture is { IsDestroyed: false } texture)
                camera.Picture.Renew(this, null, new(texture.Width, texture.Height));
            else if (camera.Blur > 0)
                isAnew |= camera.Picture.Renew(this, canvas.Context, new(width / BlurScale, height / BlurScale));
        stills.Learn(canvas, world.LooksVersion, isAnew, isKept);
        DrawAll(canvas, width, height);
        stills.Begin();
        if (changes.Areas.Count == 0)
            return changes.Areas;
        var saved = canvas.Save();
        if (!isAnew && isKept)
        {
            changes.Clip(canvas);
            canvas.Clear(SKColors.Black);
        }
        DrawAll(canvas, width, height);
        canvas.RestoreToCount(saved);
        if (isShrinking)
            BundleStore.Content.ShrinkTextures();
        isShrinking = false;
        return changes.Areas;
    }

    /// <summary>Draws all of it beside the pictures of the screen, which it leaves as they are.</summary>
    public void Photograph(SKCanvas canvas, int width, int height)
    {
        FindSeen();
        var painter = new Painter();
        foreach (var camera in cameras)
            if (camera.TargetTexture == null)
            {
                if (camera.Background.A > 0)
                    canvas.Clear(camera.Background);
                Draw(camera, painter, canvas, width, height);
            }
        DrawOverlays(painter, canvas, width, height);
    }

    void DrawAll(SKCanvas canvas, int width, int height)
    {
        foreach (var camera in cameras)
            if (camera.TargetTexture == null)
                Draw(camera, canvas, width, height);
        DrawOverlays(painter, canvas, width, height);
    }

    void DrawOverlays(Painter painter, SKCanvas canvas, int width, int height)
    {
        painter.Begin(canvas, View.Overlay.ToPicture(width, height));
        foreach (var renderer in overlays)
            renderer.Show(painter);
        painter.End();
    }

    void Draw(Camera camera, SKCanvas canvas, int width, int height)
    {
        if (camera.Blur > 0)
        {
            if (!stills.IsLearning)
                camera.Picture.Show(canvas, width, height);
            return;
        }
        if (camera.Background.A > 0 && !stills.IsLearning)
            canvas.Clear(camera.Background);
        Draw(camera, painter, canvas, width, height);
    }

    public void Draw(Camera camera, Painter painter, SKCanvas canvas, int width, int height)
    {
        painter.Begin(canvas, camera.View.ToPicture(width, height), camera);
        foreach (var renderer in camera.Seen)
            renderer.Show(painter);
        painter.End();
    }

    /// <summary>Another one when a camera may see something else.</summary>
    public (int, int, int) VersionFor(Camera camera)
    {
        var sum = camera.Transform.Version;
        foreach (var renderer in camera.Seen)
            sum += renderer.Version;
        return (world.HierarchyVersion, world.LooksVersion, sum);
    }

    /// <summary>The front-most area under a point of the world, of those that a camera sees.</summary>
    public PickArea? Pick(Vector3 world, Camera? camera = null)
    {
        Sort();
        PickArea? best = null;
        foreach (var area in pickAreas)
            if (camera?.Sees(area.GameObject) != false && area.Contains(world) && (best == null || area.IsBefore(best)))
                best = area;
        return best;
    }

    /// <summary>The front-most area under a pixel of the screen.</summary>
    public PickArea? Pick(Vector2 pixel)
    {
        Sort();
        for (var i = cameras.Count - 1; i >= 0; i--)
            if (cameras[i].TargetTexture == null && Pick(cameras[i].ScreenToWorld(pixel), cameras[i]) is { } area)
                return area;
        return null;
    }

    void Sort()
    {
        if (sortedAt == world.HierarchyVersion)
            return;
        sortedAt = world.HierarchyVersion;
        foreach (var camera in cameras)
            camera.Seen.Clear();
        cameras.Clear();
        renderers.Clear();
        pickAreas.Clear();
        for (var i = 0; i < world.Roots.Count; i++)
            Collect(world.Roots[i], null);
        cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        renderers.Sort();
    }

    /// <summary>Before a picture: what each camera sees, and what lies over all of them.</summary>
    void FindSeen()
    {
        Sort();
        if (seenAt == sortedAt)
            return;
        seenAt = sortedAt;
        overlays.Clear();
        foreach (var renderer in renderers)
        {
            if (renderer.IsOverlay)
                overlays.Add(renderer);
            foreach (var camera in cameras)
                if (renderer.IsSeenBy(camera))
                    camera.Seen.Add(renderer);
        }
    }

    void Collect(GameObject at, Selectable? button)
    {
        if (!at.ActiveInHierarchy)
            return;
        var first = renderers.Count;
        for (var i = 0; i < at.Components.Count; i++)
        {
            var component = at.Components[i];
            if (!component.IsActiveAndEnabled)
                continue;
            if (component is Renderer { HasOwnPlace: true } renderer)
            {
                renderer.PlaceInTree = renderers.Count;
                renderers.Add(renderer);
            }
            else if (component is Camera camera)
                cameras.Add(camera);
            else if (component is PickArea area)
                pickAreas.Add(area);
            else if (component is Selectable own)
                button = own;
        }
        for (; first < renderers.Count; first++)
            renderers[first].Button = button;
        for (var i = 0; i < at.Transform.ChildCount; i++)
            Collect(at.Transform.GetChild(i).GameObject, button);
    }
}
