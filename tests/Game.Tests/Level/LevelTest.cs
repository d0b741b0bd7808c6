using Zoqa.Tests.Config;
using Zoqa.Tests.Data;

namespace Zoqa.Tests.Level;

/// <summary>A new player in front of the first city, with the game's own tables and nothing on screen.</summary>
public abstract class LevelTest : SavedDataTest
{
    protected static ConfigMgr Tables { get; } = AuthoredTables.Load();

    protected static BoxInfo[] Boxes => BoxControl.I.boxInfos;

    protected static List<MilkTeaProData> Orders => LevelControl.I.milkTeaProParser.dataList;

    protected LevelTest()
    {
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
        DataManagerPool.Instance.AddModel(new CharacterInfoManager(), true);
        DataManagerPool.Instance.AddModel(new BoxManager(), true);
        DataManagerPool.Instance.AddModel(new LevelManager(), true);
        foreach (var control in (IControl[])[CharacterInfoControl.I, BoxControl.I, LevelControl.I])
            control.OnInit();
        CharacterInfoControl.I.DataCheck();
        BoxControl.I.DataCheck();
        LevelControl.I.DataCheck();
    }

    /// <summary>It is killed: nothing is saved any more.</summary>
    protected static void StopProgram()
    {
        foreach (var control in (IControl[])[CharacterInfoControl.I, BoxControl.I, LevelControl.I, LevelModelChangeCtrl.I, DynamicDiffControl.I])
            control.OnDispose();
    }
}
