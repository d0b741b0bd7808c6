using Zoqa.Engine;
using Zoqa.Tests.Config;
using Zoqa.Tests.Data;

namespace Zoqa.Tests.Level;

/// <summary>A new player in front of the first city, with the game's own tables and nothing on screen.</summary>
public abstract class LevelTest : SavedDataTest
{
    protected static ConfigMgr Tables => ConfigMgr.Instance;

    protected static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    protected static List<MilkTeaProData> Orders => LevelControl.I.milkTeaProParser.dataList;

    protected LevelTest()
    {
        _ = new World();
        AuthoredTables.Load();
        Tables.Process = Tables.dicProcessDy[1];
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
        foreach (var manager in (DataManagerBase[])
            [new ItemManager(), new CharacterInfoManager(), new BoxManager(), new LevelManager(), new DynamicDiffManager()])
            DataManagerPool.Instance.AddModel(manager, true);
        foreach (var control in Controls)
            control.OnInit();
        CharacterInfoControl.I.DataCheck();
        BoxControl.I.DataCheck();
        LevelControl.I.DataCheck();
    }

    /// <summary>It is killed: nothing is saved any more.</summary>
    protected static void StopProgram()
    {
        foreach (var control in Controls)
            control.OnDispose();
    }

    static IControl[] Controls =>
    [
        ItemhControl.I, CharacterInfoControl.I, BoxControl.I, LevelControl.I, LevelModelChangeCtrl.I, DynamicDiffControl.I, PropControl.I,
    ];
}
