using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Map;

/// <summary>The clouds over areas that the player has not reached. A sign on the nearest ones shows the required grade.</summary>
/// <param name="bounds">The area of the map.</param>
/// <param name="pixelsPerUnit">Resolution of the cached pictures of the clouds.</param>
/// <param name="gradeOf">Returns the grade that opens an area.</param>
sealed class MapClouds(GameObject clouds, Rect bounds, float pixelsPerUnit, Func<int, int> gradeOf)
{
    const string AreaName = "area-", Sign = "texUnlockLock";

    const int SortingOrder = 80;

    readonly Dictionary<GameObject, MapPicture> pictures = [];
    float signsX;

    /// <summary>Shows the clouds over all areas after the given one.</summary>
    public void Show(int reached)
    {
        GameObject? nearest = null;
        var next = int.MaxValue;
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
        {
            var cloud = clouds.Transform.GetChild(i).GameObject;
            var area = cloud.Name[AreaName.Length..].ToInt();
            cloud.SetActive(area > reached);
            var sign = cloud.FindChild(Sign)!;
            sign.SetActive(false);
            sign.GetComponent<TextRenderer>().SetLang("fogLevelUnlockTip", gradeOf(area));
            if (area > reached && area < next)
            {
                nearest = sign;
                next = area;
            }
        }
        nearest?.SetActive(true);
    }

    /// <summary>Moves the signs to the horizontal centre of the view, because buttons cover both sides of the screen.</summary>
    public void MoveSigns(float x)
    {
        if (x == signsX)
            return;
        signsX = x;
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
            if (clouds.Transform.GetChild(i).GameObject.FindChild(Sign)?.Transform is { } sign)
                sign.LocalPosition = sign.LocalPosition with { X = x };
    }

    /// <summary>Plays the animation that removes the clouds over an area.</summary>
    public IEnumerator Open(int area)
    {
        if (clouds.FindChild(AreaName + area) is not { ActiveSelf: true } cloud)
            yield break;
        cloud.FindChild(Sign)!.SetActive(false);
        if (pictures.TryGetValue(cloud, out var picture))
            picture.Restore();
        var animation = cloud.GetComponent<Animation>()!;
        animation.Play("part");
        while (animation.IsPlaying)
            yield return null;
    }

    /// <summary>Caches the clouds as pictures, one after the other. Call this in each frame until it returns false.</summary>
    /// <returns>Whether pictures are still missing.</returns>
    public bool DrawNextPicture()
    {
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
        {
            var cloud = clouds.Transform.GetChild(i).GameObject;
            if (!cloud.ActiveSelf)
                continue;
            if (!pictures.TryGetValue(cloud, out var picture))
                pictures.Add(cloud, picture = Cache(cloud));
            if (picture.DrawNext())
                return true;
        }
        return false;
    }

    MapPicture Cache(GameObject cloud)
    {
        var (min, max) = (bounds.Max, bounds.Min);
        foreach (var puff in cloud.GetComponentsInChildren<SpriteRenderer>())
        {
            var (one, other) = (Corner(puff, Vector2.Zero), Corner(puff, Vector2.One));
            (min, max) = (Vector2.Min(min, Vector2.Min(one, other)), Vector2.Max(max, Vector2.Max(one, other)));
        }
        var area = Rect.FromMinMax(Vector2.Max(min, bounds.Min), Vector2.Min(max, bounds.Max));
        var children = Enumerable.Range(0, cloud.Transform.ChildCount).Select(i => cloud.Transform.GetChild(i).GameObject);
        return new(cloud, [.. children.Where(static child => child.Name != Sign)], area, pixelsPerUnit, 1, 1, SortingOrder);
    }

    Vector2 Corner(SpriteRenderer puff, Vector2 share) => clouds.Transform.LocalPoint(puff.Transform.TransformPoint(new(puff.Bounds.At(share), 0)));
}
