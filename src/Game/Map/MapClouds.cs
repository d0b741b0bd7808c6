using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Typography;

namespace Zoqa.Map;

/// <summary>Clouds over the areas that the player has not reached. The nearest tell what it takes.</summary>
/// <param name="bounds">Of the map.</param>
/// <param name="pixels">A world unit, of clouds that rest.</param>
sealed class MapClouds(GameObject clouds, Rect bounds, float pixels, Func<int, int> gradeOf)
{
    const string AreaName = "area-", Hint = "texUnlockLock";

    /// <summary>Of clouds.</summary>
    const int SortingOrder = 80;

    readonly Dictionary<GameObject, MapPicture> pictures = [];
    float facing;

    /// <summary>Shows the clouds from the area after this one on.</summary>
    public void Show(int reached)
    {
        GameObject? nearest = null;
        var next = int.MaxValue;
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
        {
            var cloud = clouds.Transform.GetChild(i).GameObject;
            var area = cloud.Name[AreaName.Length..].ToInt();
            cloud.SetActive(area > reached);
            var hint = cloud.FindChild(Hint)!;
            hint.SetActive(false);
            hint.GetComponent<TextRenderer>().SetLang("fogLevelUnlockTip", gradeOf(area));
            if (area > reached && area < next)
                (nearest, next) = (hint, area);
        }
        nearest?.SetActive(true);
    }

    /// <summary>The signs stay in the middle of what the player sees: at its sides are buttons.</summary>
    public void Face(float x)
    {
        if (x == facing)
            return;
        facing = x;
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
            if (clouds.Transform.GetChild(i).GameObject.FindChild(Hint)?.Transform is { } hint)
                hint.LocalPosition = hint.LocalPosition with { X = x };
    }

    /// <summary>Lets the clouds over an area part.</summary>
    public IEnumerator Part(int area)
    {
        if (clouds.FindChild(AreaName + area) is not { ActiveSelf: true } cloud)
            yield break;
        cloud.FindChild(Hint)!.SetActive(false);
        if (pictures.TryGetValue(cloud, out var picture))
            picture.Wake();
        var parting = cloud.GetComponent<Animation>()!;
        parting.Play("part");
        while (parting.IsPlaying)
            yield return null;
    }

    /// <summary>Paints the clouds of one area after the other. Call it each frame until it is done.</summary>
    /// <returns>Whether some are still missing.</returns>
    public bool Finish()
    {
        for (var i = 0; i < clouds.Transform.ChildCount; i++)
        {
            var cloud = clouds.Transform.GetChild(i).GameObject;
            if (!cloud.ActiveSelf)
                continue;
            if (!pictures.TryGetValue(cloud, out var picture))
                pictures.Add(cloud, picture = Paint(cloud));
            if (picture.Finish())
                return true;
        }
        return false;
    }

    MapPicture Paint(GameObject cloud)
    {
        var (min, max) = (bounds.Max, bounds.Min);
        foreach (var puff in cloud.GetComponentsInChildren<SpriteRenderer>())
        {
            var (one, other) = (Corner(puff, Vector2.Zero), Corner(puff, Vector2.One));
            (min, max) = (Vector2.Min(min, Vector2.Min(one, other)), Vector2.Max(max, Vector2.Max(one, other)));
        }
        var area = Rect.FromMinMax(Vector2.Max(min, bounds.Min), Vector2.Min(max, bounds.Max));
        var parts = Enumerable.Range(0, cloud.Transform.ChildCount).Select(i => cloud.Transform.GetChild(i).GameObject).Where(static part => part.Name != Hint);
        return new(cloud, [.. parts], area, pixels, 1, 1, SortingOrder);
    }

    Vector2 Corner(SpriteRenderer puff, Vector2 share) => clouds.Transform.LocalPoint(puff.Transform.TransformPoint(new(puff.Bounds.At(share), 0)));
}
