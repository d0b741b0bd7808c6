namespace Zoqa.Container;

/// <summary>
/// Marks a type that can be made from a plain value. Where a parameter has this type, the caller may pass a number or a text.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class VariantAttribute : Attribute;
