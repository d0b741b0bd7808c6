using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A drink on the dance floor. A tap sends the next one there.</summary>
public sealed class Dancer : Component, IPointerClickHandler
{
    static int last;

    public void OnPointerClick(PointerEvent e)
    {
        GetComponent<AudioSource>()?.Play();
        Call();
    }

    protected override void Start() => Call();

    void Call() => GetComponent<DanceRoleMono>()!.ShowDrink(DrinkPictures.Names[last++ * 7 % DrinkPictures.Names.Count]);
}
