namespace Zoqa.Ads;

/// <summary>When the game offers or shows what belongs to no screen: reports, breaks between levels, the question how it is liked.</summary>
public sealed partial class AdControl : ControlBase<AdControl>
{
}
