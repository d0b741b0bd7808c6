namespace Zoqa.Level;

/// <summary>An order: a drink by its recipe, or any ingredients of a number.</summary>
public sealed class MilkTeaProData
{
    /// <summary>The customer who ordered; 0 for nobody.</summary>
    public int characterID;

    public int id;

    /// <summary>1 when any ingredients will do.</summary>
    public int isAnyMaterial;

    /// <summary>How many ingredients an order of any needs.</summary>
    public int needForNum;

    /// <summary>The ingredients delivered so far.</summary>
    public readonly List<int> comFormulationIDs = [];

    /// <summary>Where it was placed: other levels may know other drinks by the same number.</summary>
    readonly LevelModel level = LevelModelChangeCtrl.I.Current;

    public bool IsAny => isAnyMaterial == 1;

    public int[] Recipe => level.RecipeOf(id);

    /// <summary>How many ingredients it takes, and pays for.</summary>
    public int Size => IsAny ? needForNum : Recipe.Length;

    public bool IsComplete => comFormulationIDs.Count >= Size;

    public bool Needs(int card) => !IsComplete && (IsAny || (Recipe.Contains(card) && !comFormulationIDs.Contains(card)));
}
