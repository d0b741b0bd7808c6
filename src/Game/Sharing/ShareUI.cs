using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shows the picture that the player shares, and tells where it went.</summary>
public sealed class ShareUI : LevelPopUI
{
    const float WidestPhoto = 980, HighestPhoto = 820, FlashTime = 0.5f;

    static readonly string[] guests = ["guest0", "guest1", "guest2"];

    bool isShared;

    string By => GetArg<string>() ?? "";

    /// <summary>Where the shop stands. At the end of a city's road the records speak of the next one already, until the player is on his way.</summary>
    static int City => LevelControl.I.CurOrderIndex - (IsAtEndOfRoad ? 1 : 0);

    static bool IsAtEndOfRoad => LevelControl.I is { Main.IsEnding: true, IsPassAllLevel: false, isReplayLevel: false } && GameFrameEntry.GetModule<UIModule>().GetUI<StartUI>() == null;

    protected override void Awake()
    {
        CloseBy("ok", "mask");
        if (GetArg<Texture>() is { } photo)
            Show(photo);
        else
            ShowPostcard();
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        World.Current.Routines.Start(Share(), this);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        MsgDispatcher.SendMessage(GlobalEventType.ShareComplete, By, isShared);
    }

    /// <summary>A picture of the postcard is taken when its city is there.</summary>
    IEnumerator Share()
    {
        yield return Wait.For(() => GetArg<Texture>() != null || Get<Image>("city").Sprite != null);
        var file = ShareControl.I.Send(By, GetArg<Texture>() ?? ShareControl.Photograph(Get<RectTransform>("postcard")));
        isShared = file != "";
        var (flash, note) = (Get<CanvasGroup>("flash"), Get<CanvasGroup>("note"));
        flash.Alpha = 1;
        flash.FadeTo(0, FlashTime).Unscaled();
        Get("claimed").SetActive(isShared);
        Get<Text>("copied").SetLang(isShared ? "ShareUI_copied" : "ShareFail_Tip");
        Get<Text>("kept").Value = isShared ? Lang.Text("ShareUI_kept", FolderOf(file)) : "";
        note.FadeTo(1, FlashTime).Unscaled();
    }

    void Show(Texture photo)
    {
        Get("postcard").SetActive(false);
        Get("photo").SetActive(true);
        Get<RawImage>("photo").Texture = photo;
        Get<RectTransform>("photo").SizeDelta = new Vector2(photo.Width, photo.Height) * Math.Min(WidestPhoto / photo.Width, HighestPhoto / photo.Height);
    }

    void ShowPostcard()
    {
        var tables = ConfigMgr.Instance;
        if (LevelModelChangeCtrl.I.Current is { Place: not "" } level)
            ShowView(level.Place, level.Background);
        else if (tables.GetCityConfigByLevel(City) is { } city)
            ShowView(city.name, city.cityBg);
        if (SDKToolManager.GetHomepage() is { Length: > 0 } page && SDKToolManager.CreateQRcode(page) is { } code)
        {
            Get("page").SetActive(true);
            Get<RawImage>("code").Texture = code;
        }
        Get<Text>("shop").SetLang("ShareUI_shop", PersonalInfoControl.I.PlayerNameId, CharacterInfoControl.I.ChaGrade);
        var known = RandomHelper.RandomGetNum(tables.dicCharacterImg.Keys.Where(LevelControl.I.CheckCharacterIsUnlock), guests.Length);
        foreach (var (place, id) in guests.Zip(known))
            new UIRoleItem { RoleID = id, state = UIRoleItemState.Happy }.InstantiateNoNewItem(Get(place));
    }

    void ShowView(string name, string picture)
    {
        Get<Text>("cityName").SetLang(name);
        Get<Image>("city").ShowCity(picture);
    }

    /// <summary>Short enough to read: "Pictures/Zoqa".</summary>
    static string FolderOf(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        return Path.Combine(Path.GetFileName(Path.GetDirectoryName(folder)) ?? "", Path.GetFileName(folder));
    }
}
