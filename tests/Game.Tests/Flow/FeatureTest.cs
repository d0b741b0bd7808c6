/*
 * Base for tests of shops, mail, achievements and similar features that need their controls but no
 * screens. The constructor fixes the random numbers, the calendar and the time zone before it
 * starts the controls, since these may read them on starting. Tests then move Now with AdvanceTime
 * or imitate a new start of the program with StartAgain. Dispose ends the controls before it shuts
 * down the modules and puts the platform back.
 */
using Zoqa.Achievements;
using Zoqa.Activities;
using Zoqa.Daily;
using Zoqa.Engine;
using Zoqa.Letters;
using Zoqa.MainMenu;
using Zoqa.Statistics;
using Zoqa.Stores;
using Zoqa.Tests.Level;
using Zoqa.Travel;

namespace Zoqa.Tests.Flow;

/// <summary>Runs features without their screens, with a calendar that the test controls.</summary>
public abstract class FeatureTest : LevelTest
{
    protected const int Coins = ItemHConst.ItemId_Gold, Stickers = ItemHConst.Item_Tiezhi, Pantry = 5, Treats = 2;

    readonly Func<DateTime>? calendar = Platform.Calendar;

    protected FeatureTest()
    {
        RandomHelper.Seed(7);
        Now = new(2027, 3, 10, 9, 0, 0, DateTimeKind.Utc);
        // The calendar reads Now on each call, so a later change of Now takes effect without
        // setting it again.
        Platform.Calendar = () => Now;
        Platform.TimeZone = TimeZoneInfo.Utc;
        BeginAll();
    }

    protected static DateTime Now { get; set; }

    protected static ItemhControl Stock => ItemhControl.I;

    protected static ShopControl Shop => ShopControl.I;

    /// <summary>
    /// The list is built anew at each use, so it holds the instances that exist at that moment.
    /// </summary>
    static IControl[] Controls =>
    [
        GameStatisticsControl.I, ActivityControl.I, ShopControl.I, SignInActivityControl.I, TravelFundControl.I, AchieveControl.I,
        EmailControl.I,
    ];

    public override void Dispose()
    {
        EndAll();
        GameFrameEntry.Shutdown();
        Platform.Calendar = calendar;
        Platform.TimeZone = TimeZoneInfo.Local;
        base.Dispose();
    }

    protected static Store StoreOf(int id) => Shop.GetStore(id)!;

    protected static int[] GoodsOf(int store) => [.. StoreOf(store).Goods.Select(static good => good.Config.id)];

    /// <summary>Moves the time forward, and lets the features check it.</summary>
    protected static void AdvanceTime(TimeSpan time)
    {
        // The time must change before the message, because the receivers read it while they handle
        // the message.
        Now += time;
        CommonMsgDispatcher.SendMessageGetKey(GameStatisticsExpansion.MessageKey(StatisticsEvent.Date), 1000);
    }

    protected static void StartAgain()
    {
        // The controls are ended while the old program still exists, and begun once the new one
        // has started.
        EndAll();
        StopProgram();
        StartProgram();
        BeginAll();
    }

    static void BeginAll()
    {
        foreach (var control in Controls)
            control.OnInit();
        // The message follows when all controls are initialised, so each of them can receive it.
        MsgDispatcher.SendMessage(GlobalEventType.OnEnterGame);
    }

    static void EndAll()
    {
        foreach (var control in Controls)
            control.OnDispose();
        StartUICtrl.I.OnDispose();
    }
}
