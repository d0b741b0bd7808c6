using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>A view of a city or a fair.</summary>
public sealed class PersonalCityLoopItem : ChoiceCell
{
    public Image cityIcon { get; set; } = null!;

    protected override void Draw(int id)
    {
        if (View.Choice.IsOwned(id))
            cityIcon.ShowCity(ConfigMgr.Instance.GetImgBgNameWithTypeID(id));
    }
}
