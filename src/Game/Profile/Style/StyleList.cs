using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>The looks or tunes of a kind in a row. A mark lies on the one that the player has chosen.</summary>
/// <param name="home">Where the marks wait while the chosen one is out of sight.</param>
sealed class StyleList(CustomizationType type, Transform home, params GameObject[] marks) : DynamicListProvider<PersonalizeConfig>
{
    static CustomizationControl Shop => CustomizationControl.I;

    /// <summary>The tune that is heard now; 0 when it is none of these.</summary>
    public int Heard { get; private set; }

    /// <summary>Somebody wants to hear a tune.</summary>
    public required Action<PersonalizeConfig> Play { get; init; }

    bool IsMusic => type is CustomizationType.GameBgMusic or CustomizationType.MapBgMusic;

    public void Show(int heard)
    {
        Heard = heard;
        var before = datas.Count;
        datas = Shop.GetAll(type);
        // The first time, and when an event was taken out of the game meanwhile.
        if (datas.Count != before)
            UpdateList();
        else
            RefreshSoft();
    }

    /// <summary>Changes the shop. What the player does not have yet says where it is to be found; a tune also sings for itself.</summary>
    public void Choose(PersonalizeConfig look)
    {
        if (!Shop.IsUnlocked(look))
            MainLevelPlayUICtrl.I.ShowTip((UnlockType)look.unlockType switch
            {
                UnlockType.VideoUnlock => "PersonalizeSettingUI_breaks",
                UnlockType.ShopPurchase => "PersonalizeSettingUI_inShop",
                _ => "PersonalInfo_Get04",
            }, look.unlockParam - Shop.GetHaveComVideoNum(look.id));
        Shop.Select(look);
        if (IsMusic)
            Play(look);
        else
            Show(Heard);
    }

    /// <summary>The last of several breaks brings it.</summary>
    public void CountBreak(PersonalizeConfig look)
    {
        Shop.RecordVideoShow(look);
        if (Shop.IsUnlocked(look))
            Choose(look);
        else
            Show(Heard);
    }

    public void Mark(bool isChosen, params ReadOnlySpan<GameObject> places)
    {
        for (var i = 0; i < marks.Length; i++)
            if (isChosen || marks[i].Transform.Parent == places[i].Transform)
            {
                marks[i].Transform.SetParent(isChosen ? places[i].Transform : home);
                marks[i].RectTransform.AnchoredPosition = default;
                marks[i].SetActive(isChosen);
            }
    }
}
