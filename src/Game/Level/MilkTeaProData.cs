namespace Zoqa.Level;

/// <summary>An order: either a drink with its recipe, or a number of any ingredients.</summary>
public sealed class MilkTeaProData
{
    /// <summary>The guest who placed the order; 0 if there is none.</summary>
    public int characterID;

    /// <summary>The number of the drink.</summary>
    public int id;

    /// <summary>1 if any ingredients will do.</summary>
    public int isAnyMaterial;

    /// <summary>The number of ingredients, if any will do.</summary>
    public int needForNum;

    /// <summary>The ingredients delivered so far.</summary>
    public readonly List<int> comFormulationIDs = [];

    /// <summary>The level of the order. Other levels can have different drinks with the same number.</summary>
    readonly LevelModel level = LevelModelChangeCtrl.I.Current;

    public bool IsAny => isAnyMaterial == 1;

    public int[] Recipe => level.RecipeOf(id);

    /// <summary>The number of ingredients that the order needs and pays for.</summary>
    public int Size => IsAny ? needForNum : Recipe.Length;

    public bool IsComplete => comFormulationIDs.Count >= Size;

    public bool Needs(int card) => !IsComplete && (IsAny || (Recipe.Contains(card) && !comFormulationIDs.Contains(card)));
}
