using Zoqa.Engine;
using Zoqa.Tests.Config;

namespace Zoqa.Tests.Level;

/// <summary>Base class of tests with a new player before the first city. Uses the game's own tables, but no screens.</summary>
public abstract class LevelTest : SavedDataTest
{
    protected const int Seat = BoxControl.FirstcommitBoxIndex;
    protected const int Milk = 1001, Tea = 1101, Strawberry = 1201, Lemon = 1204, Tapioca = 1302;

    protected static ConfigMgr Tables => ConfigMgr.Instance;

    protected static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    protected static List<MilkTeaProData> Orders => LevelControl.I.milkTeaProParser.dataList;

    protected LevelTest()
    {
        _ = new World();
        // Rewards also open their pop-ups in these tests. This caches the templates, which later tests use, too, so the elements
        // in them must be defined first.
        Startup.DefineElements();
        AuthoredTables.Load();
        Tables.Process = Tables.dicProcessDy[1];
        // Prevents a search for alternative tables. There are none here, and the error would make a later test fail.
        Tables.KeepMapStart = static _ => MapStartType.None;
        Tables.DealZoqaConfigControl_Online(static () => { });
        StartProgram();
    }

    public override void Dispose()
    {
        StopProgram();
        Tables.Process = null;
        base.Dispose();
    }

    /// <summary>Starts the controllers with the saved data, as the program does.</summary>
    protected static void StartProgram()
    {
        Restart();
        DataManagerPool.Instance.RegisterModels();
        foreach (var control in Controls)
            control.OnInit();
        CharacterInfoControl.I.DataCheck();
        BoxControl.I.DataCheck();
        LevelControl.I.DataCheck();
    }

    /// <summary>Saves the changes of the last frame and stops the controllers, as if the program was killed.</summary>
    protected static void StopProgram()
    {
        DataManagerPool.Instance.SaveChanges();
        foreach (var control in Controls)
            control.OnDispose();
    }

    /// <summary>Opens the level, and locks all slots.</summary>
    protected static void ClearBoard()
    {
        LevelControl.I.EnterLevel();
        foreach (var box in Boxes)
            box.LockBox();
    }

    /// <summary>Unlocks a slot and adds cards, from bottom to top.</summary>
    protected static void Fill(int box, params int[] cards)
    {
        Boxes[box].UnlockBox();
        Boxes[box].AddCard(cards);
    }

    /// <summary>Unlocks a seat, and sets the order and the cards that its guest has already collected.</summary>
    protected static void Order(int slot, MilkTeaProData order, params int[] collected)
    {
        Orders[slot] = order;
        Fill(Seat + slot, collected);
    }

    protected static int[] Equal(int card, int count) => [.. Enumerable.Repeat(card, count)];

    /// <summary>Converts a text such as "9 tapioca 6 lemon" to cards, from bottom to top.</summary>
    protected static int[] Pile(string text) =>
    [
        .. text.Split(' ').Chunk(2).Where(static part => part.Length == 2).SelectMany(static part => Equal(part[1] switch
        {
            "milk" => Milk, "tea" => Tea, "strawberry" => Strawberry, "tapioca" => Tapioca, _ => Lemon,
        }, int.Parse(part[0]))),
    ];

    static IControl[] Controls =>
    [
        ItemhControl.I, CharacterInfoControl.I, BoxControl.I, LevelControl.I, LevelModelChangeCtrl.I, DynamicDiffControl.I, PropControl.I,
    ];
}
