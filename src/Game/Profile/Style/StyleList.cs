using Zoqa.Engine;

namespace Zoqa.Profile;

/// <summary>The list of all styles of a kind, with marks on the one that the player has chosen.</summary>
/// <param name="home">The parent of the marks while the chosen style is not visible.</param>
sealed class StyleList(CustomizationType type, Transform home, params GameObject[] marks) : DynamicListProvider<PersonalizeConfig>
{
    static CustomizationControl Shop => CustomizationControl.I;

    /// <summary>Id of the music that is playing, even if it belongs to another list.</summary>
    public int PlayingMusic { get; private set; }

    /// <summary>Called to play music from this list.</summary>
    public required Action<PersonalizeConfig> Play { get; init; }

    bool IsMusic => type is CustomizationType.GameBgMusic or CustomizationType.MapBgMusic;

    /// <summary>Updates the list.</summary>
    /// <param name="music">The id of the music that is playing.</param>
    public void Show(int music)
    {
        PlayingMusic = music;
        var before = datas.Count;
        datas = Shop.GetAll(type);
        // The number changes when the list is filled for the first time, or when an event was removed from the game since then.
        if (datas.Count != before)
            UpdateList();
        else
            RefreshSoft();
    }

    /// <summary>Uses a style for the shop. If it is locked, a tip says how to unlock it. Music is played in both cases.</summary>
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
            Show(PlayingMusic);
    }

    /// <summary>Counts a short break for a locked style. After the last one, the shop uses the style.</summary>
    public void CountBreak(PersonalizeConfig look)
    {
        Shop.RecordVideoShow(look);
        if (Shop.IsUnlocked(look))
            Choose(look);
        else
            Show(PlayingMusic);
    }

    /// <summary>Moves the marks to a cell if it shows the chosen style, and otherwise removes them from it.</summary>
    /// <param name="places">The parent for each mark in the cell.</param>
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
