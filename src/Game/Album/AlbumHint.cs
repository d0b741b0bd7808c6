using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Tells the player where to find the missing entries of the album.</summary>
public static class AlbumHint
{
    /// <summary>Shows a text in a speech bubble over an entry.</summary>
    /// <param name="above">Distance between the entry's origin and the bubble, in local units of the entry.</param>
    public static void ShowBubble(this Transform place, string hint, float above = 0) =>
        MsgDispatcher.SendMessage(GlobalEventType.ShowCharacterUnlockTip, hint, place.TransformPoint(new(0, above, 0)));

    public static string WhereToFind(MilkTeaConfig drink)
    {
        var id = ConfigMgr.GetRealID(drink.id);
        return ConfigMgr.GetTypeByID(drink.id) switch
        {
            MilkType.MainGame => Lang.Text("shop_lock", Tables.dicMilkTea[id].rankIndex),
            MilkType.CityEvent => Lang.Text("NewMilkTeaIllustrateUI_fair", NameOfFair(Tables.dicCityEventMilkTea[id].eventID)),
            MilkType.MidAutumn => Lang.Text("PersonalInfo_Get08"),
            MilkType.StackHigh => Lang.Text("PersonalInfo_Get16"),
            MilkType.Christmas => Lang.Text("PersonalInfo_Get15"),
        };
    }

    static string NameOfFair(int fair) => Lang.Text(Tables.dicCityEvent[fair.ToString()].ActivityName);
}
