using System.Collections;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Map;

/// <summary>The world behind the start screen: the cities and the way between them, the player's van, and clouds over what is to come.</summary>
public sealed class MapControl : Component
{
    const string Prefab = "prefabs/map/map", Fog = "prefabs/mapfogeff", Route = "line-";

    /// <summary>The map lies beside the shop, where no other camera sees it.</summary>
    static readonly Vector3 place = new(100, 0, 0);

    const float FramesPerSecond = 60, TimeToSee = 1.5f, TimeToReturn = 1.2f;

    /// <summary>A world unit in still pictures, at most: more would cost memory that nobody sees.</summary>
    const float MostPixels = 64, MostPixelsOfClouds = 28;

    /// <summary>Half of it, in world units.</summary>
    const float HeightOfLayout = 9.6f;

    /// <summary>A stop with its grade, and the buttons at both sides of the screen.</summary>
    const float StopBetweenButtons = 4.8f;

    /// <summary>A goal farther from the van is left where it is: for it the van's own city would have to go behind the buttons.</summary>
    const float NearGoal = 4;

    const float TimeToMakeWay = 0.6f;

    readonly Dictionary<int, MapCity> cities = [];
    MapPicture ground = null!;
    MapClouds? clouds;
    MapVan van = null!;
    MapTip tip = null!;
    Transform routes = null!;
    bool isDrawn;

    public static MapControl? Instance { get; internal set; }

    public MapView View { get; set; } = null!;

    public GameObject Car { get; set; } = null!;

    /// <summary>The trace that the van leaves, to be copied for each route.</summary>
    public LineRenderer GoPassLine { get; set; } = null!;

    /// <summary>Falls before the eye, wherever it looks, and behind all words.</summary>
    public GameObject Snow { get; set; } = null!;

    public bool CarMoving { get; private set; }

    /// <summary>Words over a city are to be read.</summary>
    public bool IsSpeaking => tip.IsShown;

    static string Style => Player.CurMapStartType switch { MapStartType.Jan => "ja", MapStartType.US => "us", _ => "cn" };

    static string Background => $"prefabs/map_{Style}/mapbg_{Style}";

    static string Routes => $"prefabs/map_{Style}/maplinemanager_{Style}";

    static string Stops => $"prefabs/map_{Style}/submap_{Style}";

    static ConfigMgr Tables => ConfigMgr.Instance;

    static SettingConfig Settings => Tables.settingConfig;

    static CharacterInfoControl Player => CharacterInfoControl.I;

    /// <summary>The city that the player has reached; after the last one, the end of the road.</summary>
    static int Reached => Math.Clamp(Player.ChaLevel + (LevelControl.I.IsPassAllLevel ? 1 : 0), 1, Tables.cityDic.Count);

    /// <summary>Reads its pictures beside whatever comes first.</summary>
    public static void ReadAhead()
    {
        foreach (var part in (string[])[Prefab, Background, Routes, Stops, Fog])
            BundleStore.Content.ReadAhead(AssetPath.Template(part));
    }

    /// <summary>Shows the map, with the player's van in the middle.</summary>
    /// <param name="isArriving">The van still stands in the city before.</param>
    public static MapControl OpenMapUI(bool isArriving)
    {
        if (!Instance.Exists())
            Instance = BundleStore.Content.Load<Template>(AssetPath.Template(Prefab)).Instantiate().GetComponent<MapControl>()!;
        Instance.Transform.Position = place;
        Instance.GameObject.SetActive(true);
        Instance.Lay(isArriving ? Reached - 1 : Reached);
        return Instance;
    }

    public void CloseMapUI() => GameObject.SetActive(false);

    /// <summary>Hides the names of cities over which something lies.</summary>
    /// <inheritdoc cref="MapCity.CheckName"/>
    public void CheckNames(Predicate<Rect> isCovered)
    {
        foreach (var city in cities.Values)
            city.CheckName(View.Eye, isCovered);
    }

    /// <summary>Shows the next city first, and then comes back to the van.</summary>
    public void ShowGoal()
    {
        if (!cities.TryGetValue(Reached + 1, out var goal))
            return;
        View.LookAt(goal.Transform);
        View.GoTo(van.Transform, Settings.MapDefalutSize, TimeToReturn, TimeToSee);
    }

    /// <summary>Moves aside a little where the buttons would lie over the next stop.</summary>
    public void FreeGoal()
    {
        if (cities.TryGetValue(Reached + 1, out var goal) && MathF.Abs(goal.Point.Position.X - van.Transform.Position.X) < NearGoal)
            View.Reveal(goal.Point, StopBetweenButtons, TimeToMakeWay);
    }

    /// <summary>Brings the player back to his van, which shows itself also to who sees it already.</summary>
    public void ResetCameraPosAnim()
    {
        View.GoTo(van.Transform, Settings.MapDefalutSize, Settings.mapResetMoveT / 1000f);
        van.Hop();
    }

    /// <summary>Drives on to the city that the player has reached. Whatever happens on the way, it ends with the call.</summary>
    public void CarMove(Action onArrived)
    {
        if (!CarMoving)
            StartRoutine(Travel(onArrived));
    }

    protected override void Awake()
    {
        var background = Part(Background);
        View.Bounds = background.GetComponent<PolygonArea>()!.Bounds;
        View.Range = (Settings.MapScaleRange[0], Settings.MapScaleRange[1]);
        var pixels = Screen.Height / (2f * Settings.MapDefalutSize);
        ground = new(background, [background], View.Bounds, MathF.Min(pixels, MostPixels), 2, 4, -1);
        routes = Part(Routes).Transform;
        var stops = Part(Stops);
        foreach (var level in Tables.cityDic.Keys)
            if (stops.FindChild($"city-{level}") is { } stop)
            {
                var city = cities[level] = stop.AddComponent<MapCity>();
                city.Level = level;
                city.Tapped += Visit;
            }
        if (new ZoqaMapFogParam().ReadConfig().isOpen)
            clouds = new(Part(Fog), View.Bounds, MathF.Min(pixels, MostPixelsOfClouds), GetFogUnlockGrade);
        van = new(Car);
        tip = new(View);
    }

    protected override void OnEnable() => (View.CanZoom, CarMoving) = (Player.IsOpenMapScale, false);

    protected override void Update()
    {
        clouds?.Face(View.Eye.Transform.LocalPosition.X);
        Snow.Transform.LocalScale = new(View.Height / HeightOfLayout);
        if (isDrawn || WXStartUI.instance is { IsAtRest: false } || ground.Finish() || clouds?.Finish() == true)
            return;
        isDrawn = true;
        ground.ShrinkSources();
    }

    GameObject Part(string name) => BundleStore.Content.Load<Template>(AssetPath.Template(name)).Instantiate(Transform);

    LineRenderer? RouteFrom(int level) => routes.Find(Route + level)?.GameObject.GetComponent<LineRenderer>();

    /// <summary>The last grade of the area before.</summary>
    static int GetFogUnlockGrade(int area) =>
        Tables.cityDic.Values.Select(Tables.GetCityConfigById).Where(city => city?.areaNumber == area - 1).Max(static city => city?.characterLevel) ?? 0;

    static int AreaOf(int level) => Tables.GetCityConfigByLevel(level)?.areaNumber ?? 0;

    /// <summary>Everything as it is when the player stands in a city.</summary>
    void Lay(int current)
    {
        current = Math.Max(1, current);
        var area = AreaOf(current);
        foreach (var (level, city) in cities)
        {
            city.Show(level < current ? MapCityState.Passed : level == current ? MapCityState.Current : level == current + 1 ? MapCityState.Next : MapCityState.Locked,
                Tables.GetCityConfigByLevel(level - 1)?.characterLevel ?? 0);
            city.SetKnown(clouds == null || AreaOf(level) <= area, animated: false);
            if (RouteFrom(level) is not { } route)
                continue;
            route.GameObject.SetActive(clouds == null || AreaOf(level) <= area);
            if (level < current)
                route.Pattern = GoPassLine.Pattern;
        }
        clouds?.Show(area);
        if (cities.GetValueOrDefault(current) is { } stop)
            van.Park(stop.Transform.LocalPosition, (RouteFrom(current) ?? RouteFrom(current - 1))?.GameObject.GetComponent<MapLineInfo>()?.At(0) ?? LinePointMotion.Car);
        View.Height = Settings.MapDefalutSize;
        View.Followed = van.Transform;
    }

    /// <summary>Who goes elsewhere meanwhile finds the van at its end.</summary>
    IEnumerator Travel(Action onArrived)
    {
        CarMoving = true;
        var engine = -1;
        GameObject? trace = null;
        try
        {
            var (from, to) = (Reached - 1, Reached);
            AudioControl.I.PlayAudio(AudioDefine.StartCar, van.Transform.GameObject);
            if (clouds != null && AreaOf(from) != AreaOf(to))
            {
                yield return clouds.Part(AreaOf(to));
                clouds.Show(AreaOf(to));
                foreach (var (level, city) in cities)
                    city.SetKnown(AreaOf(level) <= AreaOf(to), animated: true);
            }
            if (from > 0 && RouteFrom(from) is { } route)
            {
                yield return Wait.Seconds(0.5f);
                AudioControl.I.PlayAudio(AudioDefine.CarMove, out engine, from: van.Transform.GameObject);
                trace = GoPassLine.GameObject.Clone(routes);
                trace.SetActive(true);
                View.Followed = van.Transform;
                yield return van.Drive(route, route.GameObject.GetComponent<MapLineInfo>(), trace.GetComponent<LineRenderer>()!, SpeedOn(route));
            }
        }
        finally
        {
            AudioControl.I.StopAudio(engine);
            trace?.Destroy();
            CarMoving = false;
            if (this.Exists())
                Safely.Call(this, static map => map.Lay(Reached));
            onArrived();
        }
        if (Reached == 2 && HangUpProfitControl.I.CheckIsUnlock() && cities.GetValueOrDefault(Reached) is { } second)
            tip.Show(second, Lang.Text("CityTip_firstPass"));
    }

    /// <summary>No drive keeps the player waiting for long.</summary>
    static float SpeedOn(LineRenderer route)
    {
        var length = 0f;
        for (var i = 1; i < route.Count; i++)
            length += Vector2.Distance(route[i - 1], route[i]);
        var speed = float.TryParse(Settings.carMoveSp, System.Globalization.CultureInfo.InvariantCulture, out var step) && step > 0 ? step * FramesPerSecond : 6;
        return MathF.Max(speed, length * 1000 / Settings.carMoveMaxT);
    }

    void Visit(MapCity city)
    {
        if (CarMoving || !StartUICtrl.I.CheckComPop)
            return;
        switch (city.State)
        {
            case MapCityState.Passed when !ProcessControl.I.isCloseRestartOldLevel:
                StartUICtrl.I.Visit(Tables.cityDic[city.Level]);
                break;
            case MapCityState.Current when LevelControl.I.IsPassAllLevel:
                tip.Show(city, Lang.Text("CityTip_unopened"));
                break;
            case MapCityState.Next or MapCityState.Locked:
                tip.Show(city, Lang.Text("CityTip_texTip", Lang.Text(Tables.GetCityConfigById(Tables.cityDic[city.Level - 1])!.name)));
                break;
        }
    }
}
