/*
 * Builds a ParticleEffect from the attributes of one XML element by reflection. Read goes through
 * the attributes, Set finds the property that each one names, ignoring case, and the static Read
 * converts the text according to the property's type. Absent attributes leave the defaults of
 * ParticleEffect.
 */
using System.Reflection;
using System.Xml.Linq;
using Zoqa.Engine.Templates;

namespace Zoqa.Engine.Motion;

/// <summary>
/// Reads particle effects from XML: a single element, whose attributes are the properties of <see cref="ParticleEffect"/>.
/// </summary>
public sealed class ParticleReader(string name) : MarkupReader<ParticleEffect>(name)
{
    protected override ParticleEffect Placeholder => ParticleEffect.Placeholder(Name);

    protected override ParticleEffect Read(XElement root)
    {
        var effect = new ParticleEffect { Name = Name };
        foreach (var attribute in root.Attributes())
            Guard(attribute, () => Set(effect, attribute.Name.LocalName, attribute.Value));
        // Checked after the loop, because attributes come in any order. The effect later divides
        // by its duration.
        if (effect is { Duration: <= 0 } or { Life.To: <= 0 })
            Report(root, "duration and life must be longer than 0");
        return effect;
    }

    static void Set(ParticleEffect effect, string name, string value)
    {
        var property = typeof(ParticleEffect).GetProperty(name, BindingFlags.Instance | BindingFlags.Public | BindingFlags.IgnoreCase);
        // Name and Pictures have init setters, which reflection counts as writable, so they are
        // excluded by name.
        if (property is not { CanWrite: true } || property.Name is nameof(effect.Name) or nameof(effect.Pictures))
            throw new FormatException("particles have no such property");
        // Unwraps Spread? to Spread, so that Angle is parsed like the other ranges.
        property.SetValue(effect, Read(Nullable.GetUnderlyingType(property.PropertyType) ?? property.PropertyType, value));
    }

    static object Read(Type type, string value)
    {
        if (type == typeof(Curve))
            return Curve.Parse(value);
        if (type == typeof(Spread))
        {
            var ends = Values.Numbers(value, 2);
            return new Spread(ends[0], ends[1]);
        }
        var words = value.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (type == typeof(string[]))
            return words;
        return type == typeof(Color[]) ? Array.ConvertAll(words, static word => Color.Parse(word)) : Values.Read(type, value);
    }
}
