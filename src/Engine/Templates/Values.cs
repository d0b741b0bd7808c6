/*
 * Turns attribute text into typed values through two tables keyed by type: readers parse text,
 * loaders fetch assets by name. TemplateReader asks IsAsset first; an asset is kept as an
 * AssetName, which calls LoadAsset when it is needed, and other text goes to Read at once. Look is
 * in both tables, so its text decides the way.
 */
using System.Globalization;
using System.Numerics;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;

namespace Zoqa.Engine.Templates;

/// <summary>Reads the values that are written in templates and clips.</summary>
public static class Values
{
    /// <summary>
    /// A list of pairs goes back through the Vector2 reader, so '1 2;3' gives (1, 2) and (3, 3). A
    /// trailing ';' fails, because the empty pair has no numbers.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> readers = new()
    {
        [typeof(string)] = static text => text,
        [typeof(bool)] = static text => bool.Parse(text),
        [typeof(int)] = static text => int.Parse(text, CultureInfo.InvariantCulture),
        [typeof(long)] = static text => long.Parse(text, CultureInfo.InvariantCulture),
        [typeof(float)] = static text => Numbers(text, 1)[0],
        [typeof(Color)] = static text => Color.Parse(text),
        [typeof(Vector2)] = static text => new Vector2(Numbers(text, 2)),
        [typeof(Vector2[])] = static text => Array.ConvertAll(text.Split(';'), static pair => (Vector2)readers![typeof(Vector2)](pair)),
        [typeof(Vector3)] = static text => new Vector3(Numbers(text, 3)),
        [typeof(Vector4)] = static text => new Vector4(Numbers(text, 4)),
        [typeof(Look)] = static text => Look.Parse(text),
        [typeof(Border)] = static text =>
        {
            var sides = Numbers(text, 4);
            return new Border(sides[0], sides[1], sides[2], sides[3]);
        },
    };

    /// <summary>
    /// Adding a type here makes IsAsset true for it, so TemplateReader defers its text instead of
    /// parsing it.
    /// </summary>
    static readonly Dictionary<Type, Func<string, object>> loaders = new()
    {
        [typeof(Sprite)] = static name => BundleStore.Content.Sprite(name),
        [typeof(Texture)] = static path => BundleStore.Content.Load<Texture>(AssetPath.Picture(path)),
        [typeof(AudioClip)] = static path => BundleStore.Content.Load<AudioClip>(AssetPath.Sound(path)),
        [typeof(Look)] = static name => BundleStore.Content.Load<Look>(AssetPath.Look(name)),
        [typeof(ParticleEffect)] = static name => BundleStore.Content.Load<ParticleEffect>(AssetPath.Particles(name)),
        [typeof(AnimationClip[])] = static names => Array.ConvertAll(names.Split(' '), LoadClip),
    };

    /// <summary>Whether a text names an asset. For a look it may also be a description, such as "blur 8".</summary>
    public static bool IsAsset(Type type, string text) => loaders.ContainsKey(type) && (type != typeof(Look) || text.Contains('/'));

    static AnimationClip LoadClip(string name) => BundleStore.Content.Load<AnimationClip>(AssetPath.Clip(name));

    /// <summary>
    /// Throws for a type without a loader, so check IsAsset first.
    /// </summary>
    public static object LoadAsset(Type type, string name) => loaders[type](name);

    /// <summary>Reads a value. Throws a <see cref="FormatException"/> that describes the correct format.</summary>
    public static object Read(Type type, string text)
    {
        // A nullable property is read as its plain type: int? uses the int reader.
        type = Nullable.GetUnderlyingType(type) ?? type;
        try
        {
            // Hyphens are dropped and case is ignored, so 'upper-left' matches a member UpperLeft.
            if (type.IsEnum)
                return Enum.Parse(type, text.Replace("-", ""), ignoreCase: true);
            if (readers.TryGetValue(type, out var read))
                return read(text);
        }
        catch (Exception error) when (error is FormatException or ArgumentException or OverflowException)
        {
            // Replaces the parser's own message, even that of Numbers: '1 2 3' for a Vector2 is
            // reported as no pair of numbers.
            throw new FormatException($"'{text}' is no {Describe(type)}");
        }
        // Reached when the type is no enum and has no reader. It stands outside the try, so the
        // catch does not reword it.
        throw new FormatException($"a {type.Name} cannot be written in a file");
    }

    /// <summary>Reads numbers that are separated by spaces. A single number is used for all of them.</summary>
    public static float[] Numbers(string text, int count)
    {
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // Extra spaces do not count. Empty text has no parts and fails here, as do two numbers
        // where four are needed.
        if (parts.Length != count && parts.Length != 1)
            throw new FormatException($"'{text}' should be {count} numbers");
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
            numbers[i] = float.Parse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture);
        return numbers;
    }

    /// <summary>
    /// The last case can say 'number' because int, long and float are the only readers left by
    /// then; a new reader of another kind needs its own case.
    /// </summary>
    static string Describe(Type type) => type switch
    {
        { IsEnum: true } => $"{type.Name} ({string.Join(", ", Enum.GetNames(type))})",
        _ when type == typeof(Color) => "colour (#RRGGBB or #RRGGBBAA)",
        _ when type == typeof(Vector2) => "pair of numbers",
        _ when type == typeof(Vector2[]) => "list of pairs of numbers with ';' between them",
        _ when type == typeof(Vector3) => "three numbers",
        _ when type == typeof(Vector4) || type == typeof(Border) => "four numbers",
        _ when type == typeof(bool) => "true or false",
        _ when type == typeof(Look) => "look such as 'grey', 'blur 8' or 'gradient #FFE34D #E88412'",
        _ => type == typeof(string) ? "text" : "number",
    };
}
