namespace GameFrame;

/// <summary>Anything, with a weight for random picks.</summary>
public sealed class RandWeigntTemplate<T> : RandomObject
{
    public RandWeigntTemplate(T data, int weight) => (Data, Weight) = (data, weight);

    public T Data { get; }
}
