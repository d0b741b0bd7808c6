/*
 * Lists the titles passed as the first argument and can put one of them on the player's card.
 * Awake pauses the game, adds one plate per title and preselects the first; a tap on a plate moves
 * the selection. Wearing saves the selected title before leaving, while the mask and the later
 * button leave the card as it is. CloseBefore then ends the pause.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>Shows new titles, and lets the player use one immediately. The game is paused while it is open.</summary>
public sealed class NewTitleUI : GetItemPopUI
{
    const float ListHeight = 390, PlateHeight = 130, SingleScale = 1.5f, MaxScale = 1.2f;

    readonly List<GameObject> plates = [];
    /// <summary>
    /// True only if this popup started the pause, so that closing it does not resume a game that
    /// was already paused.
    /// </summary>
    bool hasPaused;
    int chosen;

    List<RewardData> Titles => GetArg<List<RewardData>>(0)!;

    public NewTitleUI() => CloseAnim = EUIAnim.FadeOut;

    protected override void Awake()
    {
        hasPaused = !GlobalData.IsGamePause;
        if (hasPaused)
            GlobalData.PauseGame(true);
        foreach (var (i, title) in Titles.Index())
            AddPlate(i, title.itemId);
        // The plates must exist by now, since Choose sets the mark on those already in the list.
        Choose(0);
        if (Titles.Count > 1)
            Get<Text>("texDesc").SetLang("NewTitleUI_choose");
        CloseByAction(LeaveOnce, "mask", "btnLater");
        Get<Button>("btnWear").AddClick(() =>
        {
            PersonalInfoControl.I.SetTitleNameId(Titles[chosen].itemId);
            LeaveOnce();
        });
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (hasPaused)
            GlobalData.PauseGame(false);
    }

    protected override void Leave() => CloseSelf();

    /// <summary>Adds a title below the previous ones. If there is only one, it is larger.</summary>
    void AddPlate(int place, int title)
    {
        var plate = Get("titleNode").Clone(Get("titles").Transform);
        var height = ListHeight / Titles.Count;
        // Centres the column on 0. Four titles give a height of 97.5, so the first plate sits at
        // 1.5 * 97.5 = 146.25 and the last at -146.25.
        plate.Transform.LocalPosition = new(0, ((Titles.Count - 1) / 2f - place) * height, 0);
        // Shrinks plates that would not fit their share: four titles give 97.5 / 130 = 0.75, while
        // two give 195 / 130 = 1.5, capped at 1.2.
        plate.Transform.LocalScale = new(Math.Min(Titles.Count == 1 ? SingleScale : MaxScale, height / PlateHeight));
        plate.FindChild("PersonalTitleInfo")!.ShowTitle(title);
        plate.GetComponent<Button>()!.AddClick(() => Choose(place));
        plate.SetActive(true);
        plates.Add(plate);
    }

    void Choose(int place)
    {
        chosen = place;
        foreach (var (i, plate) in plates.Index())
            plate.FindChild("chosen")!.SetActive(i == chosen && plates.Count > 1);
    }
}
