namespace Zoqa.Level;

/// <summary>Eases dealing and orders for players who struggle.</summary>
public sealed class DynamicDiffControl : ControlBase<DynamicDiffControl>
{
    public void OnRestart() { }

    /// <summary>The weight of cards that the orders need.</summary>
    public int GetPutCardABWeight(int weight) => weight;

    /// <summary>Chances that a dealt card repeats the one before.</summary>
    public int[] GetSameProbConfigs(int[] chances) => chances;

    /// <summary>Chances of orders of any ingredients.</summary>
    public int[] GetRandomCunstomWeightOff(int[] chances) => chances;

    /// <summary>Weights of the sizes of such orders.</summary>
    public int[] GetNeedMaterialNum(int[] weights) => weights;

    /// <summary>May take cards out of those that are dealt besides the needed ones.</summary>
    public void DealPutCard_C(List<int> others, bool nothingNeeded) { }

    /// <summary>One of the drinks that can be ordered next.</summary>
    public int GetOneTargetMoreMilk(List<int> fresh, List<int> served) => RandomHelper.Random(fresh);
}
