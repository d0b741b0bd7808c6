using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

static class LevelPictures
{
    /// <summary>
    /// Shows the name and the picture of a drink in two child objects. If the level does not know the drink, they stay unchanged.
    /// </summary>
    public static void ShowDrink(this UIObject place, int id, string name, string picture)
    {
        if (LevelModelChangeCtrl.I.Current.FindMilkTea(id) is not { } drink)
            return;
        place.Get<Text>(name).SetLang(drink.name);
        place.Get<Image>(picture).ShowDrink(drink.imgName);
    }
}
