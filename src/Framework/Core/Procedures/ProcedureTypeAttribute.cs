namespace GameFrame;

/// <summary>Makes <see cref="ProcedureManager.ListProcedureTypes"/> include a procedure.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProcedureTypeAttribute(Type procedureType) : Attribute
{
    public Type ProcedureType { get; } = procedureType;
}
