using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Shows the picture that the player shares, and tells where it was saved.</summary>
public sealed class ShareUI : LevelPopUI
{
    const float MaxPhotoWidth = 980, MaxPhotoHeight = 820, FlashTime = 0.5f;

    static readonly string[] guests = ["guest0", "guest1", "guest2"];

    bool isShared;

    string Sender => GetArg<string>() ?? "";

    /// <summary>
    /// Number of the city on the postcard. At the end of a city it is still this city, although the saved data already contains
    /// the next one.
    /// </summary>
    static int City => LevelControl.I.CurOrderIndex - (IsAtEndOfCity ? 1 : 0);

    static bool IsAtEndOfCity =>
        LevelControl.I is { Main.IsEnding: true, IsPassAllLevel: false, isReplayLevel: false } && Screens.GetUI<StartUI>() == null;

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
        MsgDispatcher.SendMessage(GlobalEventType.ShareComplete, Sender, isShared);
    }

    /// <summary>
    /// Shares the picture and shows the result. The postcard is only complete when the picture of its city has been loaded.
    /// </summary>
    IEnumerator Share()
    {
        yield return Wait.For(() => GetArg<Texture>() != null || Get<Image>("city").Sprite != null);
        var file = ShareControl.I.SharePicture(Sender, GetArg<Texture>() ?? ShareControl.TakeScreenshot(Get<RectTransform>("postcard")));
        isShared = file != "";
        var flash = Get<CanvasGroup>("flash");
        var note = Get<CanvasGroup>("note");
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
        var scale = Math.Min(MaxPhotoWidth / photo.Width, MaxPhotoHeight / photo.Height);
        Get<RectTransform>("photo").SizeDelta = new Vector2(photo.Width, photo.Height) * scale;
    }

    void ShowPostcard()
    {
        if (LevelModelChangeCtrl.I.Current is { Place: not "" } level)
            ShowView(level.Place, level.Background);
        else if (Tables.GetCityConfigByLevel(City) is { } city)
            ShowView(city.name, city.cityBg);
        if (SDKToolManager.GetHomepage() is { Length: > 0 } page && SDKToolManager.CreateQRcode(page) is { } code)
        {
            Get("page").SetActive(true);
            Get<RawImage>("code").Texture = code;
        }
        Get<Text>("shop").SetLang("ShareUI_shop", PersonalInfoControl.I.PlayerNameId, CharacterInfoControl.I.ChaGrade);
        var known = RandomHelper.RandomGetNum(Tables.dicCharacterImg.Keys.Where(LevelControl.I.CheckCharacterIsUnlock), guests.Length);
        foreach (var (place, id) in guests.Zip(known))
            new UIRoleItem { RoleID = id, state = UIRoleItemState.Happy }.InstantiateNoNewItem(Get(place));
    }

    void ShowView(string name, string picture)
    {
        Get<Text>("cityName").SetLang(name);
        Get<Image>("city").ShowCity(picture);
    }

    /// <summary>Returns the last two folders of a path, such as "Pictures/Zoqa".</summary>
    static string FolderOf(string file)
    {
        var folder = Path.GetDirectoryName(file)!;
        return Path.Combine(Path.GetFileName(Path.GetDirectoryName(folder)) ?? "", Path.GetFileName(folder));
    }
}
