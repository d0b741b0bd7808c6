/*
 * Init stores the city and fills the cell from it, and both buttons open the detail page for the
 * city stored last.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Album;

/// <summary>The postcard of a city. The cell is empty if the player has not reached the city.</summary>
public sealed class CityLoopItem : LoopBaseItem<CityConfig>
{
    CityConfig city = new();

    public GameObject lockNode { get; set; } = null!;

    public GameObject unlockNode { get; set; } = null!;

    public GameObject curCityNode { get; set; } = null!;

    public Text cityNameText { get; set; } = null!;

    public Image leftCityIcon { get; set; } = null!;

    public Image rightCityIcon { get; set; } = null!;

    public Button itemBtn { get; set; } = null!;

    public Button cityDetailBtn { get; set; } = null!;

    public GameObject redDotParent { get; set; } = null!;

    public override void Init(CityConfig config)
    {
        city = config;
        var isKnown = Places.IsKnown(city);
        unlockNode.SetActive(isKnown);
        lockNode.SetActive(!isKnown);
        // Only the two nodes are switched for an unknown city; name, icons and markers keep their
        // former values.
        if (!isKnown)
            return;
        cityNameText.SetLang(city.name);
        leftCityIcon.SetSpriteNew(city.imageName, AtlasConst.CityIconAtlasName);
        rightCityIcon.ShowCity(city.cityBg);
        // Compares real ids, and a level without an entry in cityDic gives the default value
        // instead of an exception.
        curCityNode.SetActive(Tables.cityDic.GetValueOrDefault(CharacterInfoControl.I.ChaLevel) == ConfigMgr.GetRealID(city.id));
        redDotParent.SetActive(Places.IsNew(city));
    }

    protected override void Awake()
    {
        itemBtn.AddClick(Open);
        cityDetailBtn.AddClick(Open);
    }

    /// <summary>
    /// The index is only valid for the list it was looked up in, so the same list is passed along
    /// with it.
    /// </summary>
    void Open() => Screens.Show<NewCitysIllustrateDetailUI>(referenceScrollView!.allConfigList.IndexOf(city), referenceScrollView.allConfigList);
}
