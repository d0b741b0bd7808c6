using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Gallery;

/// <summary>A dancing drink. A tap replaces it with the next one.</summary>
public sealed class Dancer : Component, IPointerClickHandler
{
    static int shownCount;

    public void OnPointerClick(PointerEvent e)
    {
        GetComponent<AudioSource>()?.Play();
        ShowNext();
    }

    protected override void Start() => ShowNext();

    // Goes through the list in steps of seven, for variety.
    void ShowNext() => GetComponent<DanceRoleMono>()!.ShowDrink(DrinkPictures.Names[shownCount++ * 7 % DrinkPictures.Names.Count]);
}
