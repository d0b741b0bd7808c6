using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Changes its object to the next state at each tap.</summary>
public sealed class NextState : Component, IPointerClickHandler
{
    int current = -1;

    /// <summary>Names of the states in their order, separated by spaces.</summary>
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
