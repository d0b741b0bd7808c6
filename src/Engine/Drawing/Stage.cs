using System.Numerics;
using SkiaSharp;
using Zoqa.Engine.Assets;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Drawing;

/// <summary>Sorts the cameras and renderers of a world, and draws them.</summary>
sealed class Stage
{
    /// <summary>Factor by which the picture of a blurred camera is smaller than the screen.</summary>
    const int BlurScale = 2;

    readonly DrawList drawList = new();
    readonly DirtyTiles dirty = new();
    readonly Stills stills;
    readonly Painter painter;
    readonly List<Camera> cameras = [];
    readonly List<Renderer> renderers = [], overlays = [];
    readonly List<PickArea> pickAreas = [];
    readonly World world;

    /// <summary>Version of the tree of objects that was last sorted.</summary>
    int sortedVersion = -1;

    /// <summary>Version of the tree of objects whose renderers were last assigned to cameras.</summary>
    int assignedVersion = -1;

    /// <summary>Whether the next frame determines which textures can be shrunk.</summary>
    bool isShrinking;

    public Stage(World world)
    {
        this.world = world;
        stills = new(drawList, dirty);
        painter = new(stills);
    }

    /// <inheritdoc cref="Camera.Main"/>
    public Camera? MainCamera
    {
        get
        {
            Sort();
            return cameras.Find(static camera => camera.TargetTexture == null);
        }
    }

    /// <summary>All cameras, the one with the lowest depth first.</summary>
    public List<Camera> Cameras
    {
        get
        {
            Sort();
            return cameras;
        }
    }

    /// <summary>All renderers from back to front.</summary>
    public List<Renderer> Renderers
    {
        get
        {
            Sort();
            return renderers;
        }
    }

    /// <summary>The camera with the highest depth that shows an object on the screen; null if none does.</summary>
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

    /// <summary>Draws a frame. Returns the areas that it has drawn.</summary>
    /// <param name="drawsAll">Whether to draw everything, even if nothing has changed.</param>
    /// <param name="isKept">Whether the canvas still shows the last frame, so that only changes have to be drawn.</param>
    public IReadOnlyList<SKRectI> Draw(SKCanvas canvas, int width, int height, bool drawsAll, bool isKept = true)
    {
        AssignRenderers();
        painter.UsesSpriteCache = !isShrinking;
        foreach (var camera in cameras)
        {
            // Textures are drawn without the GPU, because other code may hold them for long. GPU memory can be lost, and must be
            // freed on this thread.
            if (camera.TargetTexture is { IsDestroyed: false } texture)
                camera.Picture.Update(this, null, new(texture.Width, texture.Height));
            else if (camera.Blur > 0)
                drawsAll |= camera.Picture.Update(this, canvas.Context, new(width / BlurScale, height / BlurScale));
        }
        stills.BeginRecording(canvas, world.LooksVersion, drawsAll, isKept);
        DrawAll(canvas, width, height);
        stills.BeginDrawing();
        if (dirty.Areas.Count == 0)
            return dirty.Areas;
        var saved = canvas.Save();
        if (!drawsAll && isKept)
        {
            dirty.Clip(canvas);
            canvas.Clear(SKColors.Black);
        }
        DrawAll(canvas, width, height);
        canvas.RestoreToCount(saved);
        if (isShrinking)
            BundleStore.Content.ShrinkTextures();
        isShrinking = false;
        return dirty.Areas;
    }

    /// <summary>Draws everything on a separate canvas, without affecting what is cached for the screen.</summary>
    public void DrawScreenshot(SKCanvas canvas, int width, int height)
    {
        AssignRenderers();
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
            if (!stills.IsRecording)
                camera.Picture.Show(canvas, width, height);
            return;
        }
        if (camera.Background.A > 0 && !stills.IsRecording)
            canvas.Clear(camera.Background);
        Draw(camera, painter, canvas, width, height);
    }

    public void Draw(Camera camera, Painter painter, SKCanvas canvas, int width, int height)
    {
        painter.Begin(canvas, camera.View.ToPicture(width, height), camera);
        foreach (var renderer in camera.VisibleRenderers)
            renderer.Show(painter);
        painter.End();
    }

    /// <summary>Changes whenever the picture of a camera may have changed.</summary>
    public (int, int, int) VersionFor(Camera camera)
    {
        var sum = camera.Transform.Version;
        foreach (var renderer in camera.VisibleRenderers)
            sum += renderer.Version;
        return (world.HierarchyVersion, world.LooksVersion, sum);
    }

    /// <summary>
    /// The frontmost area at a point of the world, among those that the given camera shows; null if there is none.
    /// </summary>
    public PickArea? Pick(Vector3 world, Camera? camera = null)
    {
        Sort();
        PickArea? best = null;
        foreach (var area in pickAreas)
        {
            var isSeen = camera == null || camera.Sees(area.GameObject);
            if (isSeen && area.Contains(world) && (best == null || area.IsInFrontOf(best)))
                best = area;
        }
        return best;
    }

    /// <summary>The frontmost area under a pixel of the screen; null if there is none.</summary>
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
        if (sortedVersion == world.HierarchyVersion)
            return;
        sortedVersion = world.HierarchyVersion;
        foreach (var camera in cameras)
            camera.VisibleRenderers.Clear();
        cameras.Clear();
        renderers.Clear();
        pickAreas.Clear();
        for (var i = 0; i < world.Roots.Count; i++)
            Collect(world.Roots[i], null);
        cameras.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        renderers.Sort();
    }

    /// <summary>Sorts, and assigns the renderers to the cameras that show them, or to the overlays.</summary>
    void AssignRenderers()
    {
        Sort();
        if (assignedVersion == sortedVersion)
            return;
        assignedVersion = sortedVersion;
        overlays.Clear();
        foreach (var renderer in renderers)
        {
            if (renderer.IsOverlay)
                overlays.Add(renderer);
            foreach (var camera in cameras)
                if (renderer.IsSeenBy(camera))
                    camera.VisibleRenderers.Add(renderer);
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
