/*
 * Checks that LoadTemplate fills a list with one pooled cell per data entry, in data order, and
 * takes them back on Dispose. The constructor adds the cell template before starting the
 * framework, and the callbacks write to one shared list so that their order can be compared.
 */
using Zoqa.Engine;

namespace Zoqa.Framework.Tests.Assets;

public sealed class LoadTemplateTests : AssetTest
{
    readonly Transform list = GameObject.Rect("List").Transform;
    readonly List<string> calls = [];

    public LoadTemplateTests()
    {
        AddTemplate("UI/Items/Cell", """<rect name="Cell"><UIOutlet/></rect>""");
        StartFramework();
    }

    [Theory]
    [InlineData(false, 3)]
    [InlineData(true, 1)]
    public void Cells_are_created_together_or_one_per_frame(bool perFrame, int inFirstFrame)
    {
        // Loads the template beforehand, so that cells can appear inside StartLoadItem: all three
        // at once, or just the first when they are spread over frames.
        GameFrameEntry.GetModule<ObjectPoolManager>().NormalPool.Spawn("UI/Items/Cell", null);
        RunFrames(4);
        var cells = new LoadTemplate<Cell, int>("UI/Items/Cell", [3, 1, 2], perFrame);

        cells.StartLoadItem(list, (_, entry) => calls.Add($"{entry}"), () => calls.Add("all"));
        Assert.Equal(inFirstFrame, list.ChildCount);
        RunFrames(3);
        Assert.Equal(["3", "1", "2", "all"], calls);

        cells.Dispose();
        RunFrames(1);
        Assert.Equal(0, list.ChildCount);
    }

    [Fact]
    public void Cells_loaded_after_Dispose_return_to_the_pool()
    {
        var late = new LoadTemplate<Cell, int>("UI/Items/Cell", [1, 2], false);
        late.StartLoadItem(list);
        // Disposed before the template has loaded, so cells that arrive later must not stay in the
        // list.
        late.Dispose();
        // The template does not exist, yet the final callback still runs, so a caller waiting for
        // it is not stuck.
        new LoadTemplate<Cell, int>("UI/Items/Gone", [1, 2], false).StartLoadItem(list, null, () => calls.Add("all"));
        RunFrames(4);

        Assert.Equal(0, list.ChildCount);
        Assert.Equal(["all"], calls);
    }

    sealed class Cell : BaseItem;
}
