using Zoqa.Engine;

namespace Zoqa.Album;

/// <summary>Says over an empty place of the album where to find what belongs there.</summary>
public static class AlbumHint
{
    static ConfigMgr Tables => ConfigMgr.Instance;

    public static void Say(this Transform place, string hint, float above = 0) =>
        MsgDispatcher.SendMessage(GlobalEventType.ShowCharacterUnlockTip, hint, place.TransformPoint(new(0, above, 0)));

    public static string WhereToFind(MilkTeaConfig drink) => ConfigMgr.GetTypeByID(drink.id) switch
    {
        MilkType.MainGame => Lang.Text("shop_lock", Tables.dicMilkTea[ConfigMgr.GetRealID(drink.id)].rankIndex),
        MilkType.CityEvent => Lang.Text("NewMilkTeaIllustrateUI_fair", Lang.Text(Tables.dicCityEvent[Tables.dicCityEventMilkTea[ConfigMgr.GetRealID(drink.id)].eventID.ToString()].ActivityName)),
        MilkType.MidAutumn => Lang.Text("PersonalInfo_Get08"),
        MilkType.StackHigh => Lang.Text("PersonalInfo_Get16"),
        _ => Lang.Text("PersonalInfo_Get15"),
    };
}
