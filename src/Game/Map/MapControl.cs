using System.Collections;
using System.Globalization;
using System.Numerics;
using Zoqa.Engine;
using Zoqa.Engine.Assets;
using Zoqa.Engine.Drawing;
using Zoqa.Engine.Motion;
using Zoqa.Engine.Templates;

namespace Zoqa.Map;

/// <summary>
/// The map behind the start screen, with the cities, the route, the player's van, and clouds over areas that are still closed.
/// </summary>
public sealed class MapControl : Component
{
    const string Prefab = "prefabs/map/map", Fog = "prefabs/mapfogeff", Route = "line-";

    /// <summary>
    /// The position of the map in the world. It is beside the shop, so that the camera of the shop does not show it.
    /// </summary>
    static readonly Vector3 place = new(100, 0, 0);

    /// <summary>Size of a stop on the route, in world units.</summary>
    static readonly Vector2 stopSize = new(1.3f, 1.2f);

    /// <summary>For <see cref="SettingConfig.carMoveSp"/>, which is a distance per frame.</summary>
    const float FramesPerSecond = 60;

    /// <summary>Speed of the van if the setting is invalid, in world units per second.</summary>
    const float DefaultSpeed = 6;

    const float TimeToSee = 1.5f, TimeToReturn = 1.2f;

    /// <summary>
    /// Maximum resolution of the cached pictures. More pixels would cost memory without a visible difference.
    /// </summary>
    const float MaxPixelsPerUnit = 64, MaxCloudPixelsPerUnit = 28;

    /// <summary>The value of <see cref="MapView.Height"/> at which the snow has its original size.</summary>
    const float SnowHeight = 9.6f;

    /// <summary>
    /// Horizontal distance from the van, in world units, up to which the map is moved for the next stop. For a farther stop, the
    /// van itself would disappear behind the buttons.
    /// </summary>
    const float MaxGoalDistance = 4;

    const float TimeToReveal = 0.6f;

    /// <summary>The cities by their number on the route.</summary>
    readonly Dictionary<int, MapCity> cities = [];
    MapPicture ground = null!;
    MapClouds? clouds;
    MapVan van = null!;
    MapTip tip = null!;
    Transform routes = null!;

    /// <summary>Whether all static parts of the map are cached as pictures.</summary>
    bool isDrawn;

    public static MapControl? Instance { get; internal set; }

    public MapView View { get; set; } = null!;

    public GameObject Car { get; set; } = null!;

    /// <summary>The template of the line that the van draws behind itself.</summary>
    public LineRenderer GoPassLine { get; set; } = null!;

    /// <summary>The snow. It moves with the camera.</summary>
    public GameObject Snow { get; set; } = null!;

    public bool CarMoving { get; private set; }

    /// <summary>Whether a city has an open speech bubble.</summary>
    public bool IsSpeaking => tip.IsShown;

    static string Style => Player.CurMapStartType switch { MapStartType.Jan => "ja", MapStartType.US => "us", _ => "cn" };

    static string Background => $"prefabs/map_{Style}/mapbg_{Style}";

    static string Routes => $"prefabs/map_{Style}/maplinemanager_{Style}";

    static string Stops => $"prefabs/map_{Style}/submap_{Style}";

    static CharacterInfoControl Player => CharacterInfoControl.I;

    /// <summary>
    /// The number of the city that the player has reached. After the last city, it is the number of the end of the route.
    /// </summary>
    static int Reached => Math.Clamp(Player.ChaLevel + (LevelControl.I.IsPassAllLevel ? 1 : 0), 1, Tables.cityDic.Count);

    /// <summary>Starts to load the files of the map in the background.</summary>
    public static void Preload()
    {
        foreach (var part in (string[])[Prefab, Background, Routes, Stops, Fog])
            BundleStore.Content.Preload(AssetPath.Template(part));
    }

    /// <summary>Opens the map with the player's van in the centre.</summary>
    /// <param name="isArriving">Whether the van is still in the previous city, because <see cref="CarMove"/> follows.</param>
    public static MapControl OpenMapUI(bool isArriving)
    {
        if (!Instance.Exists())
            Instance = BundleStore.Content.Load<Template>(AssetPath.Template(Prefab)).Instantiate().GetComponent<MapControl>()!;
        Instance.Transform.Position = place;
        Instance.GameObject.SetActive(true);
        Instance.ShowFrom(isArriving ? Reached - 1 : Reached);
        return Instance;
    }

    public void CloseMapUI() => GameObject.SetActive(false);

    /// <summary>Hides the names of cities while something covers them.</summary>
    /// <inheritdoc cref="MapCity.CheckName"/>
    public void CheckNames(Predicate<Rect> isCovered)
    {
        foreach (var city in cities.Values)
            city.CheckName(View.Eye, isCovered);
    }

    /// <summary>Shows the next city for a moment, then moves back to the van.</summary>
    public void ShowGoal()
    {
        if (!cities.TryGetValue(Reached + 1, out var goal))
            return;
        View.LookAt(goal.Transform);
        View.GoTo(van.Transform, Settings.MapDefalutSize, TimeToReturn, TimeToSee);
    }

    /// <summary>Moves the map a little if buttons cover the next stop.</summary>
    public void RevealGoal()
    {
        if (cities.TryGetValue(Reached + 1, out var goal)
            && MathF.Abs(goal.Point.Position.X - van.Transform.Position.X) < MaxGoalDistance)
            View.Reveal(goal.Point, stopSize, TimeToReveal);
    }

    /// <summary>Moves the map back to the van, and lets the van hop so that the player notices it.</summary>
    public void ResetCameraPosAnim()
    {
        View.GoTo(van.Transform, Settings.MapDefalutSize, Settings.mapResetMoveT / 1000f);
        van.Hop();
    }

    /// <summary>Lets the van drive to the city that the player has reached.</summary>
    /// <param name="onArrived">Called at the end of the drive, even after an error or if the player has left the map.</param>
    public void CarMove(Action onArrived)
    {
        if (!CarMoving)
            StartRoutine(Travel(onArrived));
    }

    protected override void Awake()
    {
        var background = LoadPart(Background);
        View.Bounds = background.GetComponent<PolygonArea>()!.Bounds;
        View.Range = (Settings.MapScaleRange[0], Settings.MapScaleRange[1]);
        var pixelsPerUnit = Screen.Height / (2f * Settings.MapDefalutSize);
        ground = new(background, [background], View.Bounds, MathF.Min(pixelsPerUnit, MaxPixelsPerUnit), columns: 2, rows: 4, order: -1);
        routes = LoadPart(Routes).Transform;
        var stops = LoadPart(Stops);
        foreach (var level in Tables.cityDic.Keys)
            if (stops.FindChild($"city-{level}") is { } stop)
            {
                var city = cities[level] = stop.AddComponent<MapCity>();
                city.Level = level;
                city.Tapped += OnCityTapped;
            }
        if (new ZoqaMapFogParam().ReadConfig().isOpen)
            clouds = new(LoadPart(Fog), View.Bounds, MathF.Min(pixelsPerUnit, MaxCloudPixelsPerUnit), GetFogUnlockGrade);
        van = new(Car);
        tip = new(View);
    }

    protected override void OnEnable()
    {
        View.CanZoom = Player.IsOpenMapScale;
        CarMoving = false;
    }

    protected override void Update()
    {
        clouds?.MoveSigns(View.Eye.Transform.LocalPosition.X);
        Snow.Transform.LocalScale = new(View.Height / SnowHeight);
        if (isDrawn || WXStartUI.instance is { IsAtRest: false })
            return;
        if (ground.DrawNext() || clouds?.DrawNextPicture() == true)
            return;
        isDrawn = true;
        ground.ShrinkSources();
    }

    GameObject LoadPart(string name) => BundleStore.Content.Load<Template>(AssetPath.Template(name)).Instantiate(Transform);

    LineRenderer? RouteFrom(int level) => routes.Find(Route + level)?.GameObject.GetComponent<LineRenderer>();

    /// <summary>The grade that opens an area, which is the last one of the previous area.</summary>
    static int GetFogUnlockGrade(int area) => Tables.cityDic.Values
        .Select(Tables.GetCityConfigById)
        .Where(city => city?.areaNumber == area - 1)
        .Max(static city => city?.characterLevel) ?? 0;

    static int AreaOf(int level) => Tables.GetCityConfigByLevel(level)?.areaNumber ?? 0;

    /// <summary>Updates the whole map for a player who is in this city.</summary>
    void ShowFrom(int current)
    {
        current = Math.Max(1, current);
        var area = AreaOf(current);
        foreach (var (level, city) in cities)
        {
            city.Show(StateOf(level), Tables.GetCityConfigByLevel(level - 1)?.characterLevel ?? 0);
            city.SetKnown(clouds == null || AreaOf(level) <= area, animated: false);
            if (RouteFrom(level) is not { } route)
                continue;
            route.GameObject.SetActive(clouds == null || AreaOf(level) <= area);
            if (level < current)
                route.Pattern = GoPassLine.Pattern;
        }
        clouds?.Show(area);
        if (cities.GetValueOrDefault(current) is { } stop)
        {
            var vehicles = (RouteFrom(current) ?? RouteFrom(current - 1))?.GameObject.GetComponent<MapLineInfo>();
            van.Park(stop.Transform.LocalPosition, vehicles?.At(0) ?? LinePointMotion.Car);
        }
        View.Height = Settings.MapDefalutSize;
        View.Followed = van.Transform;

        MapCityState StateOf(int level) => (level - current) switch
        {
            < 0 => MapCityState.Passed,
            0 => MapCityState.Current,
            1 => MapCityState.Next,
            _ => MapCityState.Locked,
        };
    }

    /// <summary>The drive to the next city. If it is interrupted, the van is at its destination immediately.</summary>
    IEnumerator Travel(Action onArrived)
    {
        CarMoving = true;
        var engine = -1;
        GameObject? line = null;
        try
        {
            var (from, to) = (Reached - 1, Reached);
            AudioControl.I.PlayAudio(AudioDefine.StartCar, van.Transform.GameObject);
            if (clouds != null && AreaOf(from) != AreaOf(to))
            {
                yield return clouds.Open(AreaOf(to));
                clouds.Show(AreaOf(to));
                foreach (var (level, city) in cities)
                    city.SetKnown(AreaOf(level) <= AreaOf(to), animated: true);
            }
            if (from > 0 && RouteFrom(from) is { } route)
            {
                yield return Wait.Seconds(0.5f);
                AudioControl.I.PlayAudio(AudioDefine.CarMove, out engine, from: van.Transform.GameObject);
                line = GoPassLine.GameObject.Clone(routes);
                line.SetActive(true);
                View.Followed = van.Transform;
                yield return van.Drive(route, route.GameObject.GetComponent<MapLineInfo>(), line.GetComponent<LineRenderer>()!, SpeedOn(route));
            }
        }
        finally
        {
            AudioControl.I.StopAudio(engine);
            line?.Destroy();
            CarMoving = false;
            if (this.Exists())
                Safely.Call(this, static map => map.ShowFrom(Reached));
            onArrived();
        }
        if (Reached == 2 && HangUpProfitControl.I.CheckIsUnlock() && cities.GetValueOrDefault(Reached) is { } second)
            tip.Show(second, Lang.Text("CityTip_firstPass"));
    }

    /// <summary>
    /// Speed of the van in world units per second. It is higher on long routes, because each drive has a maximum duration.
    /// </summary>
    static float SpeedOn(LineRenderer route)
    {
        var length = 0f;
        for (var i = 1; i < route.Count; i++)
            length += Vector2.Distance(route[i - 1], route[i]);
        var isValid = float.TryParse(Settings.carMoveSp, CultureInfo.InvariantCulture, out var unitsPerFrame) && unitsPerFrame > 0;
        var speed = isValid ? unitsPerFrame * FramesPerSecond : DefaultSpeed;
        return MathF.Max(speed, length * 1000 / Settings.carMoveMaxT);
    }

    void OnCityTapped(MapCity city)
    {
        if (CarMoving || !Home.CheckComPop)
            return;
        switch (city.State)
        {
            case MapCityState.Passed when !ProcessControl.I.isCloseRestartOldLevel:
                Home.AskToReplay(Tables.cityDic[city.Level]);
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
