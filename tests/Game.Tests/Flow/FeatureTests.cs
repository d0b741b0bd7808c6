using Zoqa.MainMenu;

namespace Zoqa.Tests.Flow;

public sealed class FeatureTests : GameRun
{
    /// <summary>Else the game would go on without a word, and the player would miss a button, or what he had the day before.</summary>
    [Fact]
    public void Every_record_is_kept_every_controller_runs_and_every_entry_has_its_button()
    {
        Open();
        Enter();
        var types = typeof(Startup).Assembly.GetTypes().Concat(typeof(IControl).Assembly.GetTypes()).Where(static type => !type.IsAbstract).ToArray();
        Assert.Empty(types.Where(static type => type.IsSubclassOf(typeof(DataManagerBase))).Except(DataManagerPool.Instance.GetAllModels().Keys));
        Assert.Empty(types.Where(static type => type.IsAssignableTo(typeof(IControl))).Except(GameFrameEntry.GetModule<MineGameLogicModule>().Controllers));
        Assert.Empty(StartUICtrl.I.Entries.Select(static entry => (int)entry.Id).Except(ConfigMgr.Instance.dicHomeUIDyBtn.Keys));
        Assert.Empty(Errors);
    }

    /// <summary>Else the player would read keys, or find no way to get another one.</summary>
    [Fact]
    public void Every_prop_has_its_goods_its_texts_and_its_breaks()
    {
        Open();
        Enter();
        foreach (var prop in PropControl.I.All)
        {
            Assert.Contains(prop.Item, ConfigMgr.Instance.dicGameItem.Keys);
            Assert.All([prop.VideoPlace, prop.OfferPlace], static place => Assert.NotNull(VideoBtnManager.GetVideoBtnData(place)));
            var (name, description, offer, accept, noTarget) = prop.Texts;
            Assert.All([name, description, offer, accept, noTarget], static key => Assert.NotEqual(key, Lang.Text(key)));
        }
    }
}
