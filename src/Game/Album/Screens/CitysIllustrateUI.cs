namespace Zoqa.MainMenu;

/// <summary>Postcards of all cities.</summary>
public class CitysIllustrateUI : BaseUI
{
    public CitysIllustrateUI() => (OpenAnim, CloseAnim, OpenSound) = (EUIAnim.ScaleIn, EUIAnim.ScaleOut, AudioDefine.page);

    protected override void OpenLater()
    {
        base.OpenLater();
        StartUICtrl.I.StandStill(true);
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        StartUICtrl.I.StandStill(false);
    }

    protected override void Awake()
    {
        CloseBy("BackBtn");
        var cities = Get<CityScrollView>("CityScrollView");
        cities.Init();
        Listen(GlobalEventType.NewCitysIllDetail_Locat, args =>
        {
            if (args[0] is CityConfig city && ConfigMgr.GetTypeByID(city.id) == MilkType.MainGame)
                cities.Follow(city);
        });
    }
}
