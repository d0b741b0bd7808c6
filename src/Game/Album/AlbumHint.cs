using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Tells the player where to find the missing entries of the album.</summary>
public static class AlbumHint
{
    /// <summary>Shows a text in a speech bubble over an entry.</summary>
    /// <param name="above">Distance between the entry's origin and the bubble, in local units of the entry.</param>
    public static void ShowBubble(this Transform place, string hint, float above = 0) =>
        MsgDispatcher.SendMessage(GlobalEventType.ShowCharacterUnlockTip, hint, place.TransformPoint(new(0, above, 0)));

    public static string WhereToFind(MilkTeaConfig drink) => ConfigMgr.GetTypeByID(drink.id) switch
    {
        MilkType.MainGame => Lang.Text("shop_lock", Tables.dicMilkTea[ConfigMgr.GetRealID(drink.id)].rankIndex),
        MilkType.CityEvent => Lang.Text("NewMilkTeaIllustrateUI_fair", Lang.Text(Tables.dicCityEvent[Tables.dicCityEventMilkTea[ConfigMgr.GetRealID(drink.id)].eventID.ToString()].ActivityName)),
        MilkType.MidAutumn => Lang.Text("PersonalInfo_Get08"),
        MilkType.StackHigh => Lang.Text("PersonalInfo_Get16"),
        MilkType.Christmas => Lang.Text("PersonalInfo_Get15"),
    };
}
