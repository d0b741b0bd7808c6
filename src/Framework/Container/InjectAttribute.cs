namespace Zoqa.Container;

/// <summary>Marks a property that the container sets when it builds the object.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>Whether building the object fails if there is no value for the property. If false, it is left as it is.</summary>
    public bool Required { get; set; } = true;
}
