/*
 * Binds one option id to a list cell: Init stores the id, sets the state and border from the
 * ChoiceView, then passes the id to the subclass's Draw. A tap goes back to the view, whose Pick
 * updates the list.
 */
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace Zoqa.Profile;

/// <summary>Base class of the cells in a <see cref="ChoiceView"/>.</summary>
public abstract class ChoiceCell : LoopBaseItem<int>
{
    public StateComponent stateComponent { get; set; } = null!;

    /// <summary>The border around the selected option.</summary>
    public GameObject imgSelect { get; set; } = null!;

    protected ChoiceView View => (ChoiceView)referenceScrollView!;

    int id;

    public override void Init(int config)
    {
        id = config;
        var isOwned = View.Choice.IsOwned(id);
        // Ownership is tested first, so a chosen option that is not owned still shows Lock.
        stateComponent.SetState(!isOwned ? "Lock" : id == View.Choice.Chosen() ? "Use" : "Unlock");
        imgSelect.SetActive(id == View.Picked);
        Draw(id);
    }

    /// <summary>
    /// The handler reads the id at the time of the tap, so one registration stays correct after
    /// Init assigns another id.
    /// </summary>
    protected override void Awake() => GameObject.GetComponentInChildren<Button>(includeInactive: true).AddClick(() => View.Pick(id));

    protected abstract void Draw(int id);
}
