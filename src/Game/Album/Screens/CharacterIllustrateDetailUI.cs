/*
 * Fills the album page of one guest. The argument is a list provider: All hands out its entries,
 * and Follow centres that same provider on the entry with the given index, so both use one order.
 * Awake prepares the figure and the story panel before it calls the base class, because Show
 * writes to both.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The page of a guest in the album, with a description.</summary>
public sealed class CharacterIllustrateDetailUI : AlbumCard<AlbumGuest>
{
    readonly UIRoleItem figure = new() { IsAnimated = true };
    StoryPanel story = null!;

    protected override List<AlbumGuest> All => Guests.datas;

    DynamicListProvider<AlbumGuest> Guests => GetArg<DynamicListProvider<AlbumGuest>>()!;

    protected override void Awake()
    {
        figure.InstantiateNoNewItem(Get("objUIRoleItem"));
        story = new(Get<Text>("Describe"), 0.8f, Get<RectTransform>("DetailUI"), Get<RectTransform>("DetailBg"));
        base.Awake();
    }

    protected override bool IsKnown(AlbumGuest guest) => guest.IsKnown;

    protected override void Show(AlbumGuest guest)
    {
        var info = Tables.dicCharacterInfo[guest.Row.id];
        figure.RoleID = guest.Row.id;
        figure.state = UIRoleItemState.Happy;
        figure.RefreshRoleID();
        Get<Text>("characterName").SetLang(guest.Row.name);
        // The age is stored as text and appears only if it is a whole number of at least 0: "25"
        // is shown as it stands, while "-1", "?" or an empty text give the words for an unknown
        // age.
        Describe("texAge", "CharacterInfo_Flg1", int.TryParse(info.ageInfo, out var age) && age >= 0 ? info.ageInfo : Lang.Text("ageinfo_unknown"));
        Describe("texCountry", "CharacterInfo_Flg2", info.countryLangKey.Value);
        Describe("texHobby", "CharacterInfo_Flg3", info.hobbyLangKey.Value);
        story.Show(info.describLangkey.Value);
        Get("imgSpecialFlg").SetActive(guest.IsFamous);
        Get("imgActivityFlg").SetActive(guest.IsVisitor && !guest.IsFamous);
        Get("imgSpecialTip").SetActive(guest.IsFamous);
        // The parts between underscores choose the sentence: "1_2_3" fills Flg5 with 2 and 3,
        // "2_50" fills Flg6 with 50, and a text without an underscore leaves the tip empty.
        if (guest.IsFamous)
            Get<Text>("texSpecialTip").Value = info.specialFlg.Split('_') switch
            {
                ["1", var least, var most] => Lang.Text("CharacterInfo_Flg5", InWords(least), InWords(most)),
                [_, var percent, ..] => Lang.Text("CharacterInfo_Flg6", percent),
                _ => "",
            };
    }

    /// <summary>Writes the numbers 1 to 9 as Chinese words, because Chinese says "one two sets" for "1 to 2 sets".</summary>
    static string InWords(string count) =>
        LangModule.IsChinese && count is [>= '1' and <= '9' and var digit] ? "一两三四五六七八九"[digit - '1'].ToString() : count;

    protected override void Follow(int index) => Guests.CenteredWithIndex(index);

    /// <summary>
    /// The label is a language key and is translated here, but the value goes into the line
    /// unchanged, so callers must pass finished text.
    /// </summary>
    void Describe(string line, string label, string value) => Get<Text>(line).SetLang("CharacterInfo_line", Lang.Text(label), value);
}
