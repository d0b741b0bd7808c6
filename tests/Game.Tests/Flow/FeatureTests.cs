using Zoqa.MainMenu;

namespace Zoqa.Tests.Flow;

public sealed class FeatureTests : GameRun
{
    /// <summary>If one were missing, the game would show no error, but lack a button or not save the player's progress.</summary>
    [Fact]
    public void All_data_managers_controllers_and_buttons_exist()
    {
        Open();
        Enter();
        var types = typeof(Startup).Assembly.GetTypes().Concat(typeof(IControl).Assembly.GetTypes())
            .Where(static type => !type.IsAbstract).ToArray();
        var managers = types.Where(static type => type.IsSubclassOf(typeof(DataManagerBase)));
        var controllers = types.Where(static type => type.IsAssignableTo(typeof(IControl)));
        Assert.Empty(managers.Except(DataManagerPool.Instance.GetAllModels().Keys));
        Assert.Empty(controllers.Except(GameFrameEntry.GetModule<MineGameLogicModule>().Controllers));
        Assert.Empty(StartUICtrl.I.Entries.Select(static entry => (int)entry.Id).Except(ConfigMgr.Instance.dicHomeUIDyBtn.Keys));
        Assert.Empty(Errors);
    }

    /// <summary>If a row were missing, the player would see the key of a text, or could not get another prop.</summary>
    [Fact]
    public void All_props_have_their_texts_and_offers()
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
