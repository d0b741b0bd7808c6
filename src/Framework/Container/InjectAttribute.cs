namespace Zoqa.Container;

/// <summary>Marks a property that the container fills in when it builds the object.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>Whether building fails when nothing fits; otherwise the property stays as it is.</summary>
    public bool Required { get; set; } = true;
}
