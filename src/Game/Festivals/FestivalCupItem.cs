using Zoqa.Engine.Motion;
using Zoqa.Engine.UI;

namespace Zoqa.Festivals;

/// <summary>One of the things on a festival's draw screen of which the player chooses one.</summary>
public abstract class FestivalCupItem : BaseItem
{
    /// <summary>A tap.</summary>
    public Action<FestivalCupItem>? Clicked { get; set; }

    /// <summary>The chosen one hops.</summary>
    public virtual void Choose(bool isChosen)
    {
        Get<StateComponent>("statePoint").SetState(isChosen ? "Select" : "Normal");
        var joy = gameObject.GetComponentInChildren<Animation>(includeInactive: true)!;
        if (isChosen)
            joy.Play();
        else
            joy.Stop();
    }

    protected override void Awake()
    {
        gameObject.GetComponent<Button>()!.AddClick(() => Clicked?.Invoke(this));
        Choose(false);
    }
}
