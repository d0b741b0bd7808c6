using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.LevelUI;

/// <summary>The way to the next city: a pearl for every grade that is reached. The first step lies farthest from the city.</summary>
public sealed class CityRoad : BaseItem
{
    readonly List<(GameObject Step, GameObject Lit)> steps = [];

    static ConfigMgr Tables => ConfigMgr.Instance;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    /// <summary>Only who is on his way has one: not the guest of a city that he has passed.</summary>
    static bool IsTravelling => LevelModelChangeCtrl.I.Current.IsTravelling;

    /// <summary>Grades until the city is passed.</summary>
    static int Left => (City(0)?.characterLevel ?? 0) - Player.ChaGrade;

    protected override void InitializeComponent()
    {
        var dents = Get("steps").Transform;
        for (var i = 0; i < dents.ChildCount; i++)
            steps.Add((dents.GetChild(i).GameObject, dents.GetChild(i).GetChild(0).GameObject));
        Get<Button>("nextCity").AddClick(Explain);
    }

    /// <summary>Says what the next grade brings.</summary>
    public void ExplainGrade(int next)
    {
        if (!IsTravelling)
            ILevelScreen.Current.ShowTip("GradeTip_visit", Lang.Text(City(0)!.name));
        else if (Left == 1)
            Explain();
        else
            ILevelScreen.Current.ShowTip("GradeTip_next", next);
    }

    public override void Refresh()
    {
        if (LevelModelChangeCtrl.I.Current.IsEnding)
        {
            // The records speak of the next city, but the player is still in this one, at the end of its road.
            steps.ForEach(static step => step.Lit.SetActive(true));
            return;
        }
        gameObject.SetActive(IsTravelling);
        if (!IsTravelling || City(1) is not { } next)
            return;
        Get<Image>("nextCity").SetSpriteNew(next.imageName, next.altName);
        var all = Player.ChaGrade - Player.RecordRestarGrade + Left;
        for (var i = 0; i < steps.Count; i++)
        {
            steps[i].Step.SetActive(i < all);
            steps[i].Lit.SetActive(i >= Left);
        }
    }

    /// <summary>That of the player, or one that follows.</summary>
    static CityConfig? City(int ahead) => Tables.GetCityConfigByLevel(Player.ChaLevel + ahead);

    static void Explain()
    {
        // The one behind the last city does not open.
        var (next, goal) = (Lang.Text(City(1)!.name), Player.IsInLastCity ? "Around" : "");
        if (Left == 1)
            ILevelScreen.Current.ShowTip("CityRoad_last" + goal, next);
        else
            ILevelScreen.Current.ShowTip("CityRoad_more" + goal, Left, next);
    }
}
