using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>The road to the next city, with a pearl for each grade that the player has reached.</summary>
public sealed class CityRoad : BaseItem
{
    /// <summary>The steps, beginning beside the next city.</summary>
    readonly List<(GameObject Step, GameObject Lit)> steps = [];

    static CharacterInfoControl Player => CharacterInfoControl.I;

    /// <summary>
    /// Whether the player is on the way to another city. The road is hidden while they visit one that they have finished.
    /// </summary>
    static bool IsTravelling => LevelModelChangeCtrl.I.Current.IsTravelling;

    /// <summary>Number of grades that the player still needs to finish the city.</summary>
    static int GradesLeft => (City(0)?.characterLevel ?? 0) - Player.ChaGrade;

    protected override void InitializeComponent()
    {
        var parent = Get("steps").Transform;
        for (var i = 0; i < parent.ChildCount; i++)
            steps.Add((parent.GetChild(i).GameObject, parent.GetChild(i).GetChild(0).GameObject));
        Get<Button>("nextCity").AddClick(Explain);
    }

    /// <summary>Shows what the next grade brings, or in the last grades, why to save coins for the next city.</summary>
    public void ExplainGrade(int next)
    {
        if (!IsTravelling)
            ILevelScreen.Current.ShowTip("GradeTip_visit", Lang.Text(City(0)!.name));
        else if (Player.IsLeavingSoon)
            ILevelScreen.Current.ShowTip("GradeTip_leaving");
        else if (GradesLeft == 1)
            Explain();
        else
            ILevelScreen.Current.ShowTip("GradeTip_next", next);
    }

    public override void Refresh()
    {
        if (LevelModelChangeCtrl.I.Current.IsEnding)
        {
            // The saved data already contains the next city, but the player is still in this one, at the end of its road.
            steps.ForEach(static step => step.Lit.SetActive(true));
            return;
        }
        gameObject.SetActive(IsTravelling);
        if (!IsTravelling || City(1) is not { } next)
            return;
        Get<Image>("nextCity").SetSpriteNew(next.imageName, next.altName);
        var all = Player.ChaGrade - Player.RecordRestarGrade + GradesLeft;
        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].Step.SetActive(i < all);
            steps[i].Lit.SetActive(i >= GradesLeft);
        }
    }

    /// <summary>The table row of the player's city, or of one that follows.</summary>
    static CityConfig? City(int ahead) => Tables.GetCityConfigByLevel(Player.ChaLevel + ahead);

    static void Explain()
    {
        // The table ends with a city that never opens, so the text in the last city does not name it.
        var next = Lang.Text(City(1)!.name);
        var goal = Player.IsInLastCity ? "Around" : "";
        if (GradesLeft == 1)
            ILevelScreen.Current.ShowTip("CityRoad_last" + goal, next);
        else
            ILevelScreen.Current.ShowTip("CityRoad_more" + goal, GradesLeft, next);
    }
}
