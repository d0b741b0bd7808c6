using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>An item on the lucky draw screen of a festival. The player chooses one of them.</summary>
public abstract class FestivalCupItem : BaseItem
{
    /// <summary>Called when the player taps the item.</summary>
    public Action<FestivalCupItem>? Clicked { get; set; }

    /// <summary>Marks the item as chosen or not. A chosen item hops.</summary>
    public virtual void Choose(bool isChosen)
    {
        Get<StateComponent>("statePoint").SetState(isChosen ? "Select" : "Normal");
        var hopping = gameObject.GetComponentInChildren<Animation>(includeInactive: true)!;
        if (isChosen)
            hopping.Play();
        else
            hopping.Stop();
    }

    protected override void Awake()
    {
        gameObject.GetComponent<Button>()!.AddClick(() => Clicked?.Invoke(this));
        Choose(false);
    }
}
