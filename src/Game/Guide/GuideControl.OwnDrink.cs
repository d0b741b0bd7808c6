namespace Zoqa.Guide;

// The other version of the tutorial: the first guest orders the player's own drink. Each ingredient falls into a cup on the
// counter, and the player finds the last two without help.
public sealed partial class GuideControl
{
    /// <summary>
    /// Value for the player's own drink where other drinks have the grade from which guests order them. It is in the album of the
    /// first city, but no guest orders it again.
    /// </summary>
    public const int OwnDrink = -1;

    /// <summary>
    /// First part of the names of the cup's animations. The numbers of the cup before and after an ingredient follow.
    /// </summary>
    const string ClipPrefix = "zoqa_diy_yindao_";

    public float FirstRewardDelay => IsUseDIYGuide && !GuideIsOver ? 3.6f : 0;

    public bool IsPouring => ForceGuideUI.IsPouring;

    bool IsUseDIYGuide => manager.data.diyGuideMilkID > 0;

    int ITutorial.FirstMilkTea => manager.data.diyGuideMilkID;

    public bool Serve(Delivery delivery, Action take) =>
        IsOwn(delivery) && GameControl.I?.customers.At(delivery.Slot) is { } guest && ForceGuideUI.Serve(guest.held.Transform, take);

    public void OnDelivered(Delivery delivery)
    {
        if (!IsOwn(delivery))
            return;
        var recipe = delivery.Order.Recipe;
        var done = delivery.Order.comFormulationIDs;
        var place = Array.IndexOf(recipe, delivery.Card);
        var cup = ClipPrefix + ByMap("zsdrpt", "zznc", "zznc");
        var isEarly = place == recipe.Length - 1 && !done.Contains(recipe[^2]);
        ForceGuideUI.Pour(cup + (isEarly ? $"{place + 1}_{place}" : $"{place}_{place + 1}"));
        if (delivery.CompletesOrder)
            ForceGuideUI.Pour($"{cup}{recipe.Length}_{recipe.Length + 1}");
    }

    bool IsOwn(Delivery delivery) => !GuideIsOver && delivery.Order.id == manager.data.diyGuideMilkID;

    /// <summary>Adds the player's own drink to the table of drinks, also after the tutorial.</summary>
    /// <returns>Number of the drink; 0 if there is none.</returns>
    int OfferOwnDrink()
    {
        if (!GuideIsOver)
            manager.Save(ref manager.data.diyGuideMilkID, new ZoqaDIYGuideParam().ReadConfig().isOpen
                ? Tables.dicDIYGuideMilk.Values.FirstOrDefault(static drink => drink.mapType == (int)Player.CurMapStartType)?.id ?? 0 : 0);
        if (Tables.dicDIYGuideMilk.TryGetValue(manager.data.diyGuideMilkID, out var own))
            Tables.dicMilkTea[own.id] = new()
            {
                id = own.id, name = own.name, introContent = own.introContent, formulationIDs = own.formulationIDs, imgName = own.imgName,
                illustrateReward = own.illustrateReward, rankIndex = OwnDrink,
            };
        return manager.data.diyGuideMilkID;
    }
}
