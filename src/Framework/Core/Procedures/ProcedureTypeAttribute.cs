namespace GameFrame;

/// <summary>Makes a procedure known by name to those who look for all of a game: <see cref="ProcedureManager.ListProcedureTypes"/>.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ProcedureTypeAttribute(Type procedureType) : Attribute
{
    public Type ProcedureType { get; } = procedureType;
}
