using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>The player has new titles, and may wear one at once. The game stands still meanwhile.</summary>
public sealed class NewTitleUI : GetItemPopUI
{
    const float Room = 390, PlateHeight = 130, Alone = 1.5f, Among = 1.2f;

    readonly List<GameObject> plates = [];
    bool hasPaused;
    int chosen;

    List<RewardData> Titles => GetArg<List<RewardData>>(0)!;

    public NewTitleUI() => CloseAnim = EUIAnim.FadeOut;

    protected override void Awake()
    {
        if (hasPaused = !GlobalData.IsGamePause)
            GlobalData.PauseGame(true);
        foreach (var (i, title) in Titles.Index())
            AddPlate(i, title.itemId);
        Choose(0);
        if (Titles.Count > 1)
            Get<Text>("texDesc").SetLang("NewTitleUI_choose");
        LeaveBy(Go, "mask", "btnLater");
        Get<Button>("btnWear").AddClick(() =>
        {
            PersonalInfoControl.I.SetTitleNameId(Titles[chosen].itemId);
            Go();
        });
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        if (hasPaused)
            GlobalData.PauseGame(false);
    }

    protected override void Leave() => CloseSelf();

    /// <summary>One below the other; a single one is large.</summary>
    void AddPlate(int place, int title)
    {
        var (plate, height) = (Get("titleNode").Clone(Get("titles").Transform), Room / Titles.Count);
        plate.Transform.LocalPosition = new(0, ((Titles.Count - 1) / 2f - place) * height, 0);
        plate.Transform.LocalScale = new(Math.Min(Titles.Count == 1 ? Alone : Among, height / PlateHeight));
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
