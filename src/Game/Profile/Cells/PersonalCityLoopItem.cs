using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A view of a place in a list.</summary>
public sealed class PersonalCityLoopItem : ChoiceCell
{
    public Image cityIcon { get; set; } = null!;

    protected override void Draw(int id)
    {
        if (View.Choice.IsOwned(id))
            cityIcon.ShowCity(Tables.GetImgBgNameWithTypeID(id));
    }
}
