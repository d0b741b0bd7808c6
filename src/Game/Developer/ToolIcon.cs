/*
 * Displays the frame rate that ToolBox passes in, and raises Tapped, on which ToolBox opens the
 * window. A drag goes through MoveTo, which keeps the icon inside its parent, and the place is
 * saved when the drag ends. Start restores it, and Update clamps it again when the space changes.
 */
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Developer;

/// <summary>Shows the version and the frames per second, in red if there are errors. Developers can tap and drag it.</summary>
public sealed class ToolIcon : Component, IBeginDragHandler, IDragHandler, IEndDragHandler, IPointerClickHandler
{
    const string Place = "Setting_IconPlace";

    static readonly Color calm = Color.White, alarm = Color.Parse("#FF6B6B");

    Vector2 grip, room;

    public Text Version { get; set; } = null!;

    public Text Frames { get; set; } = null!;

    [Runtime] public Signal Tapped { get; set; } = new();

    public void Show(int fps, bool hasErrors)
    {
        Frames.Value = $"FPS {fps}";
        Frames.Color = hasErrors ? alarm : calm;
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!e.IsDragging)
            Tapped.Raise();
    }

    /// <summary>
    /// Keeps the distance between finger and icon, so that the icon does not jump when the drag
    /// begins.
    /// </summary>
    public void OnBeginDrag(PointerEvent e) => grip = At(e) - GameObject.RectTransform.AnchoredPosition;

    public void OnDrag(PointerEvent e) => MoveTo(At(e) - grip);

    public void OnEndDrag(PointerEvent e)
    {
        var at = GameObject.RectTransform.AnchoredPosition;
        // Saved as whole numbers such as "120 -340", which Start splits at the space. Other text
        // leaves the icon where the template has it.
        Prefs.Set(Place, string.Create(CultureInfo.InvariantCulture, $"{at.X:0} {at.Y:0}"));
    }

    protected override void Start()
    {
        Version.Value = AppSetting.appBuildTestApkVer is not "" and var build ? build : AppInfoManager.GetVersionName();
        if (Prefs.Get(Place).Split(' ') is [var x, var y] && TryParse(x, out var left) && TryParse(y, out var up))
            MoveTo(new(left, up));

        static bool TryParse(string text, out float number) => float.TryParse(text, CultureInfo.InvariantCulture, out number);
    }

    protected override void Update()
    {
        // The available space changes with the size of the tools.
        if (room != Room)
            MoveTo(GameObject.RectTransform.AnchoredPosition);
    }

    /// <summary>
    /// The largest offset in each direction: a parent 1080 wide and an icon 200 wide give 440.
    /// </summary>
    Vector2 Room => (((RectTransform)Transform.Parent!).Size - GameObject.RectTransform.Size) / 2;

    Vector2 At(PointerEvent e)
    {
        var point = Transform.Parent!.ScreenToLocal(e.Position);
        return new(point.X, point.Y);
    }

    void MoveTo(Vector2 place)
    {
        room = Room;
        GameObject.RectTransform.AnchoredPosition = Vector2.Clamp(place, -room, room);
    }
}
