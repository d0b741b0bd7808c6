using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

static class LevelPictures
{
    /// <summary>Shows a drink of the level in two children: its name and its picture. An unknown one leaves them as they are.</summary>
    public static void ShowDrink(this UIObject place, int id, string name, string picture)
    {
        if (LevelModelChangeCtrl.I.Current.FindMilkTea(id) is not { } drink)
            return;
        place.Get<Text>(name).SetLang(drink.name);
        place.Get<Image>(picture).ShowDrink(drink.imgName);
    }
}
