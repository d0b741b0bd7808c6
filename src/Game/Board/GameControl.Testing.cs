using Zoqa.Engine;

namespace Zoqa.Board;

// Changes the cards for developer commands and tests.
public sealed partial class GameControl
{
    public void AddCard_GM(int index, int id, int count)
    {
        boxes[index].boxInfo.AddCard(Enumerable.Repeat(id, count));
        Rebuild(index);
    }

    public void RemoveAllCards_GM(int index)
    {
        boxes[index].boxInfo.CardIDs.Clear();
        Rebuild(index);
    }

    /// <summary>Delivers everything that an order still needs.</summary>
    public void ComOneOrder_GM(int slot)
    {
        var order = Level.Orders[slot];
        var ingredients = order.IsAny ? Level.Ingredients : order.Recipe;
        while (!order.IsComplete)
            Show(Level.ComFormulation(ingredients.First(order.Needs), slot)!);
    }

    public void AddExperience_GM(int experience)
    {
        Level.AddExperience(experience);
        FillBar();
    }

    /// <summary>Sends a complete group of cards from the deal button to a place beside the slots.</summary>
    public void Put_GM(int id, int place)
    {
        Level.Put(id, BoardRules.GroupSize, place);
        Level.Save();
        SendAway(Enumerable.Range(0, BoardRules.GroupSize).Select(_ => SpawnCard(id)).Select(card =>
        {
            card.Transform.Position = putCard.Position;
            return card;
        }), place);
    }

    void Rebuild(int index)
    {
        boxes[index].Build(index);
        Level.Save();
        mustCheck = true;
    }
}
