using Zoqa.Engine;
using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.MainMenu;

/// <summary>The shop drives to a city where the player has not been yet, while the level is made ready behind it. A tap skips the way.</summary>
public sealed class CityJourneyUI : BaseUI
{
    /// <summary>The old city has come close by then; what lies behind it gives way to it.</summary>
    const float Begins = 0.3f, Covered = 0.5f;

    /// <summary>When the grass goes over into that of the next city, and when the van is there and leaves.</summary>
    const float GrassFades = 0.77f, GrassFaded = 0.98f, Arrived = 1.3f, Leaves = 2;

    Animation way = null!;
    Image grass = null!;
    Color oldGrass, newGrass;
    bool isEntered, isWelcomed;

    public CityJourneyUI() => (UINode, OpenSound, CloseSound) = (EUINode.UIStory, AudioDefine.StartCar, 0);

    static ConfigMgr Tables => ConfigMgr.Instance;

    /// <param name="enter">Goes to the next city while nobody sees it.</param>
    public static void Show(Action enter) => GameFrameEntry.GetModule<UIModule>().Show<CityJourneyUI>(enter);

    protected override void InitializeComponent()
    {
        (way, grass) = (Get<Animation>("journey"), Get<Image>("grass"));
        way.Ended += _ => CloseSelf();
        LeaveBy(() => way.Position = MathF.Max(way.Position, Leaves), "skip");
    }

    protected override void Awake()
    {
        var next = LevelControl.I.CurOrderIndex;
        (oldGrass, newGrass) = (Look("from", next - 1), Look("to", next));
        if (City(next) is { } city)
            Get<Text>("cityName").SetLang(city.name);
        way.Play(from: Begins);
        var look = gameObject.GetOrAddComponent<CanvasGroup>();
        look.Alpha = 0;
        look.FadeTo(1, Covered - Begins).Unscaled();
        UpdateManager.AddHandle(Update);
        Update();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        UpdateManager.RemoveHandle(Update);
        Enter();
    }

    static CityConfig? City(int level) => Tables.GetCityConfigByLevel(level);

    /// <summary>Shows a city, and tells the colour of its grass.</summary>
    Color Look(string picture, int level)
    {
        if (City(level) is { } city)
            Get<Image>(picture).SetTexturesSprite("CityBg/" + city.cityBg);
        return Tables.dicCityLook.TryGetValue(level, out var look) ? Color.Parse(look.table) : grass.Color;
    }

    void Update()
    {
        var position = way.Position;
        grass.Color = Color.Lerp(oldGrass, newGrass, Math.Clamp((position - GrassFades) / (GrassFaded - GrassFades), 0, 1));
        if (position >= Covered)
            Enter();
        if (position < Arrived || isWelcomed)
            return;
        isWelcomed = true;
        AudioControl.I.PlayAudio(AudioDefine.rewardlarge);
    }

    void Enter()
    {
        if (isEntered)
            return;
        isEntered = true;
        GameFrameEntry.GetModule<UIModule>().CloseAllExclude<CityJourneyUI>();
        GetArg<Action>()?.Invoke();
    }
}
