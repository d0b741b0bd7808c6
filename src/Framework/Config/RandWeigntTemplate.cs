namespace GameFrame;

/// <summary>A value with a weight, for weighted random choices.</summary>
public sealed class RandWeigntTemplate<T> : RandomObject
{
    public RandWeigntTemplate(T data, int weight)
    {
        Data = data;
        Weight = weight;
    }

    public T Data { get; }
}
