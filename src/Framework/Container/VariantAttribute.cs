namespace Zoqa.Container;

/// <summary>Marks a type that is made from a plain value where that value is passed for it.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Struct)]
public sealed class VariantAttribute : Attribute;
