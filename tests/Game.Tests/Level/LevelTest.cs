using Zoqa.Engine;
using Zoqa.Tests.Config;

namespace Zoqa.Tests.Level;

/// <summary>A new player in front of the first city, with the game's own tables and nothing on screen.</summary>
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
        // Rewards open their pop-ups here too, and the templates that are read for them stay for later tests.
        Startup.DefineElements();
        AuthoredTables.Load();
        Tables.Process = Tables.dicProcessDy[1];
        // No set is looked for: it would not be found, and be complained of in a later test.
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

    /// <summary>The program starts with what the player has on the disk.</summary>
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

    /// <summary>It is killed after a frame.</summary>
    protected static void StopProgram()
    {
        DataManagerPool.Instance.SaveChanges();
        foreach (var control in Controls)
            control.OnDispose();
    }

    /// <summary>A level that has begun, with all boxes locked.</summary>
    protected static void ClearBoard()
    {
        LevelControl.I.EnterLevel();
        foreach (var box in Boxes)
            box.LockBox();
    }

    /// <summary>Opens a box and lays cards into it, the lowest first.</summary>
    protected static void Fill(int box, params int[] cards)
    {
        Boxes[box].UnlockBox();
        Boxes[box].AddCard(cards);
    }

    /// <summary>Opens a seat with an order, for which some cards were collected.</summary>
    protected static void Order(int slot, MilkTeaProData order, params int[] collected)
    {
        Orders[slot] = order;
        Fill(Seat + slot, collected);
    }

    protected static int[] Equal(int card, int count) => [.. Enumerable.Repeat(card, count)];

    /// <summary>Numbers with ingredients, the lowest first.</summary>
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
