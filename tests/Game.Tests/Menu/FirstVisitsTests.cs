using Zoqa.Guide;
using Zoqa.MainMenu;
using Zoqa.Tests.Flow;

namespace Zoqa.Tests.Menu;

public sealed class FirstVisitsTests : GameRun
{
    static UIModule Screens => GameFrameEntry.GetModule<UIModule>();

    static StartUICtrl Control => StartUICtrl.I;

    static HashSet<DynamicBtn> Shown => [.. Control.Entries.Where(Control.IsShown).Select(static entry => entry.Id)];

    [Fact]
    public void New_players_find_a_few_entries_at_each_visit_and_hear_of_one_thing_at_a_time()
    {
        GuideControl.TeachesNewPlayers = true;
        Open();
        Enter();
        while (CharacterInfoControl.I.ChaLevel < 2)
            CharacterInfoControl.I.UpGrade(100);
        var told = new List<StartUIPopType>();
        foreach (var type in (StartUIPopType[])[StartUIPopType.OnlineRewardUI, StartUIPopType.BackPackageUI])
        {
            Control.AddStartUIDoor(type, _ =>
            {
                told.Add(type);
                return Screens.Show<Notice>();
            });
            Control.AddStartUIPopType(type);
        }

        var before = Shown;
        foreach (var visit in (StartUIPopType[])[StartUIPopType.OnlineRewardUI, StartUIPopType.BackPackageUI])
        {
            Control.Show(StartOpenReason.LoginEnter);
            Frames(static () => Screens.GetUI<Notice>() is { isInstance: true });
            // Three, and a festival on its days.
            Assert.InRange(Shown.Except(before).Count(), 1, 4);
            before = Shown;
            Screens.Close<Notice>();
            Frames(static () => Control.CheckComPop);
            Assert.Equal(visit, told[^1]);
        }
        Assert.Equal(2, told.Count);
        Control.Show(StartOpenReason.LevelBack);
        Frames(static () => Screens.GetUI<StartUI>() is { isInstance: true } home && home.Get("NextTipBg").ActiveSelf);
        Assert.Equal(before, Shown);

        for (var visit = 3; visit <= 4; visit++)
        {
            Control.Show(StartOpenReason.LoginEnter);
            Frames(() => Shown.IsProperSupersetOf(before));
            before = Shown;
        }
        Assert.Equal(Control.Entries.Count(static entry => entry.IsOpen()), before.Count);
        Assert.Empty(Errors);
    }

    sealed class Notice : BaseUI
    {
        public override string UIPath => "MainMenu/TipUI";
    }
}
