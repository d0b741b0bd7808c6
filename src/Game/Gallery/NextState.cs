using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Each tap brings the thing into its next state.</summary>
public sealed class NextState : Component, IPointerClickHandler
{
    int current = -1;

    /// <summary>The names of the states, in their order.</summary>
    public string Order { get; set; } = "";

    public void OnPointerClick(PointerEvent e)
    {
        Step();
        GetComponent<AudioSource>()?.Play();
    }

    protected override void Start() => Step();

    void Step()
    {
        var names = Order.Split(' ');
        current = (current + 1) % names.Length;
        GetComponent<StateComponent>()!.SetState(names[current]);
    }
}
