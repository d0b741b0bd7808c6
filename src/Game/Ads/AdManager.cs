namespace Zoqa.Ads;

/// <summary>The pictures that paid for something on the day of the timestamp.</summary>
public sealed class AdData
{
    public int videoToShareTimes;

    /// <inheritdoc cref="videoToShareTimes"/>
    public long lastRestVTSTimespan;
}

[ModelRegister(ModelRegister.Game, false)]
public sealed class AdManager : DataManager<AdData>
{
    public override void UpdataData()
    {
        base.UpdataData();
        TakeOver(before => before.lastRestVTSTimespan > data.lastRestVTSTimespan);
    }
}
