using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Presents the guests and the drinks that are new in a city, before the player starts there.</summary>
public sealed class RewardInfoRemindUI : LevelPopUI
{
    const int MaxDrinks = 3;

    /// <summary>Scale of the drinks if only one or two are shown, without guests.</summary>
    const float ScaleOfFewDrinks = 1.4f;

    readonly List<RewardRemindItem> cells = [];

    /// <summary>The level whose news is shown; null before the pop-up has opened.</summary>
    LevelModel? level;

    protected override bool OpensAutomatically => true;

    protected override void Awake()
    {
        level = LevelModelChangeCtrl.I.Current;
        var customers = level.NewGuests.ToList();
        Get<StateComponent>("State").SetState(customers.Count > 0 ? "chaAndMilk" : "MilkOnly");
        foreach (var id in customers)
            Add(new(true, id), "characterGrid");
        foreach (var id in LevelModelChangeCtrl.I.GetCurNewMilkIds().Take(MaxDrinks))
            Add(new(false, id), customers.Count > 0 ? "MilkeTeaGrid" : "MilkeTeaGridOnly");
        if (customers.Count == 0 && cells.Count < MaxDrinks)
            Get("MilkeTeaGridOnly").Transform.LocalScale = new(ScaleOfFewDrinks);
        CloseByAction(StartLevel, "startGameBtn");
        Get("btn_wxShare").SetActive(ShareControl.I.IsOpen);
        Get<Button>("btn_wxShare").AddClick(static () => ShareControl.I.Share(nameof(RewardInfoRemindUI)));
    }

    // The guests and drinks appear one after another.
    protected override void OpenLater()
    {
        base.OpenLater();
        for (var i = 0; i < cells.Count; i++)
            cells[i].Appear(i * (float)Settings.RewardRmindAnimationSpeed);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        level?.HasNews = false;
    }

    void StartLevel()
    {
        AdControl.I.ReportStartLeve();
        CloseSelf();
    }

    void Add(RewardRemindItem cell, string grid)
    {
        cell.Instantiate(Get("RewardRemindItem"), Get(grid).Transform);
        cells.Add(cell);
    }
}
