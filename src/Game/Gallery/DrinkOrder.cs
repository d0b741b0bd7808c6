using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>Shows a drink as the player orders it with the widgets around it.</summary>
public sealed class DrinkOrder : Component
{
    public Dropdown Kind { get; set; } = null!;

    public InputField Writing { get; set; } = null!;

    public Slider Size { get; set; } = null!;

    public Toggle Warm { get; set; } = null!;

    /// <summary>Parent of the pictures, one for each kind of drink.</summary>
    public GameObject Cup { get; set; } = null!;

    public GameObject Steam { get; set; } = null!;

    public Text Sign { get; set; } = null!;

    protected override void Start()
    {
        Kind.ValueChanged += Pour;
        Writing.ValueChanged += text => Sign.Value = text;
        Size.ValueChanged += size => Cup.Transform.LocalScale = new Vector3(size, size, 1);
        Warm.ValueChanged += Steam.SetActive;
        Pour(Kind.Value);
    }

    void Pour(int kind)
    {
        for (var i = 0; i < Cup.Transform.ChildCount; i++)
            Cup.Transform.GetChild(i).GameObject.SetActive(i == kind);
    }
}
