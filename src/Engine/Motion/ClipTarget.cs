using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Templates;
using Zoqa.Engine.UI;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Finds the property that a track of a clip changes. This is done once, so that playing the clip only calls a function.
/// </summary>
static class ClipTarget
{
    static readonly HashSet<string> ownProperties = ["at", "turn", "scale", "size", "alpha", "active", "move", "tilt", "stretch"];

    public static bool IsKnown(string property) => ownProperties.Contains(property) || ComponentType.IsProperty(property);

    /// <summary>
    /// Returns a function that sets the property. Throws if the object does not have it, or if it cannot be animated.
    /// </summary>
    public static Action<Vector4> Find(GameObject at, ClipTrack track)
    {
        var place = at.Transform;
        var unit = place is RectTransform ? 1 : 1 / Sprite.PixelsPerUnit;
        return track.Property switch
        {
            "at" when place is RectTransform rect => v => rect.AnchoredPosition = new(v.X, v.Y),
            "at" => v => place.LocalPosition = new(v.X, v.Y, track.Curve.Numbers > 2 ? v.Z : place.LocalPosition.Z),
            "turn" => v => place.LocalEulerAngles = track.Curve.Numbers == 1 ? new(0, 0, v.X) : new(v.X, v.Y, v.Z),
            "scale" => v => place.LocalScale = new(v.X, v.Y, place.LocalScale.Z),
            "size" when place is RectTransform rect => v => rect.SizeDelta = new(v.X, v.Y),
            // In tracks without numbers, X is the index of the current key.
            "active" => v => at.SetActive((string?)track.Curve.Keys[(int)v.X].Choice == "true"),
            "alpha" when at.GetComponent<CanvasGroup>() is { } group => v => group.Alpha = v.X,
            "alpha" when at.GetComponent<ITinted>() is { } tinted => v => tinted.Color = tinted.Color.WithAlpha(v.X),
            "move" => AddDifference(track, (v, last) => place.LocalPosition += new Vector3(v.X - last.X, v.Y - last.Y, 0) * unit),
            "tilt" => AddDifference(track, (v, last) => place.LocalRotation *= Angles.AroundZ(v.X - last.X)),
            "stretch" => AddDifference(track, (v, last) => place.LocalScale *= new Vector3(v.X / last.X, v.Y / last.Y, 1)),
            var property => Member(at, property, track),
        };
    }

    /// <summary>
    /// The value at which a property adds nothing to other movements, such as zero for "move"; null for properties that replace
    /// the value of the object.
    /// </summary>
    public static Vector4? NeutralValueOf(string property) => property switch
    {
        "move" or "tilt" => Vector4.Zero,
        "stretch" => Vector4.One,
        _ => null,
    };

    /// <summary>Applies only the difference to the last value, so that other code can move the object at the same time.</summary>
    static Action<Vector4> AddDifference(ClipTrack track, Action<Vector4, Vector4> apply)
    {
        var last = NeutralValueOf(track.Property)!.Value;
        return v =>
        {
            apply(v, last);
            last = v;
        };
    }

    static Action<Vector4> Member(GameObject at, string property, ClipTrack track)
    {
        foreach (var component in at.Components)
            if (ComponentType.Of(component.GetType()).FindMember(property) is { } member)
                return track.Curve.Numbers == 0 ? Choice(component, member, track) : Numbers(component, member);
        throw new InvalidOperationException($"'{at.Path}' has no '{property}'");
    }

    static Action<Vector4> Numbers(Component component, Member member) => member.Setter(component) switch
    {
        Action<float> set => v => set(v.X),
        Action<int> set => v => set((int)MathF.Round(v.X)),
        Action<Vector2> set => v => set(new(v.X, v.Y)),
        Action<Vector3> set => v => set(new(v.X, v.Y, v.Z)),
        Action<Vector4> set => set,
        Action<Color> set => v => set(new(v.X, v.Y, v.Z, v.W)),
        _ => throw new InvalidOperationException($"{member.Name} is no number"),
    };

    /// <summary>For tracks without numbers, in which X is the index of the current key.</summary>
    static Action<Vector4> Choice(Component component, Member member, ClipTrack track)
    {
        var values = Array.ConvertAll(track.Curve.Keys, key => key.Choice is not string text ? key.Choice
            : Values.IsAsset(member.Type, text) ? Values.LoadAsset(member.Type, text) : Values.Read(member.Type, text));
        return v => member.Set(component, values[(int)v.X]);
    }
}
