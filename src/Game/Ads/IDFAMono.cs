using Zoqa.Engine.UI;

namespace Zoqa.Ads;

/// <summary>
/// The panel "ui/items/idfamono", which asks whether adverts may track the player and gives a reward for the permission.
/// </summary>
/// <param name="receiveAward">Gives the reward.</param>
public sealed class IDFAMono(Action receiveAward) : BaseItem
{
    IDFAState shown;

    protected override void InitializeComponent()
    {
        Get<Button>("btnOpenIDFA").AddClick(IDFAHelper.OnOpenIDFAClick);
        Get<Button>("btnReceiveAward").AddClick(Receive);
    }

    public override void Refresh()
    {
        shown = IDFAHelper.RefreshIDFAState();
        gameObject.SetActive(shown != IDFAState.NoIDFA);
        Get("btnOpenIDFA").SetActive(shown == IDFAState.NoOpenIDFA);
        Get("btnReceiveAward").SetActive(shown == IDFAState.NoReceiveAward);
        Get("objReceiveTips").SetActive(shown == IDFAState.ReceiveAward);
    }

    /// <summary>Gives the reward if the player has allowed it since the last call. Call it every second.</summary>
    public void Check()
    {
        if (shown == IDFAState.NoOpenIDFA && IDFAHelper.RefreshIDFAState() == IDFAState.NoReceiveAward)
            Receive();
    }

    void Receive()
    {
        if (IDFAHelper.RefreshIDFAState() != IDFAState.NoReceiveAward)
            return;
        IDFAHelper.ReceiveIDFAAward();
        receiveAward();
        Refresh();
    }
}
