using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>Before a city opens: which customers and drinks are new there.</summary>
public sealed class RewardInfoRemindUI : LevelPopUI
{
    const int MostDrinks = 3;

    /// <summary>One or two drinks alone have more room.</summary>
    const float Roomy = 1.4f;

    readonly List<RewardRemindItem> cells = [];

    /// <summary>Null until the player can read what is new there.</summary>
    LevelModel? level;

    protected override bool ComesByItself => true;

    protected override void Awake()
    {
        level = LevelModelChangeCtrl.I.Current;
        var customers = level.NewGuests.ToList();
        Get<StateComponent>("State").SetState(customers.Count > 0 ? "chaAndMilk" : "MilkOnly");
        foreach (var id in customers)
            Add(new(true, id), "characterGrid");
        foreach (var id in LevelModelChangeCtrl.I.GetCurNewMilkIds().Take(MostDrinks))
            Add(new(false, id), customers.Count > 0 ? "MilkeTeaGrid" : "MilkeTeaGridOnly");
        if (customers.Count == 0 && cells.Count < MostDrinks)
            Get("MilkeTeaGridOnly").Transform.LocalScale = new(Roomy);
        CloseBy("startGameBtn");
        Get("btn_wxShare").SetActive(ShareControl.I.IsOpen);
        Get<Button>("btn_wxShare").AddClick(static () => ShareControl.I.Share(nameof(RewardInfoRemindUI)));
    }

    /// <summary>One after the other.</summary>
    protected override void OpenLater()
    {
        base.OpenLater();
        for (var i = 0; i < cells.Count; i++)
            cells[i].Appear(i * (float)ConfigMgr.Instance.settingConfig.RewardRmindAnimationSpeed);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        level?.HasNews = false;
    }

    void Add(RewardRemindItem cell, string grid)
    {
        cell.Instantiate(Get("RewardRemindItem"), Get(grid).Transform);
        cells.Add(cell);
    }
}
