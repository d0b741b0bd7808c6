namespace Zoqa.Level;

/// <summary>
/// A kind of level that is played on the board of the shop. An event with levels of its own implements this and joins
/// <see cref="LevelModelChangeCtrl.Models"/>; what it leaves out is answered as in the main level.
/// </summary>
public interface ILevelModel
{
    bool IsInLevel { get; }

    LevelMode Mode => LevelMode.Main;

    void EnterLevel();

    void RestartLevel();

    /// <summary>The slots of its board.</summary>
    BoxInfo[] BoxInfos => Main.BoxInfos;

    void SaveBoxes() => Main.SaveBoxes();

    CardSupply Supply => Main.Supply;

    /// <summary>Weights of cards that the orders need, and of others.</summary>
    int[] CardWeights => Main.CardWeights;

    /// <summary>Whether cards are dealt by themselves when the level opens.</summary>
    bool IsNeedAutoPutCards { get => Main.IsNeedAutoPutCards; set => Main.IsNeedAutoPutCards = value; }

    /// <summary>What the drinks of the level are; null for one that it does not know.</summary>
    MilkTeaConfig? FindMilkTea(int id) => Main.FindMilkTea(id);

    /// <summary>The drinks that can be ordered now.</summary>
    List<int> MilkTeas => Main.MilkTeas;

    /// <summary>Draws another order for one seat, or for all with -1.</summary>
    /// <param name="manual">The player asked for it.</param>
    void RandomOrderInfo(int slot, bool manual) => Main.RandomOrderInfo(slot, manual);

    AnyOrderWeights AnyOrderWeights => Main.AnyOrderWeights;

    int ExpForEvery => Main.ExpForEvery;

    void UpGrade(int exp) => Main.UpGrade(exp);

    int Grade => Main.Grade;

    float Exp => Main.Exp;

    float NeedExp => Main.NeedExp;

    /// <summary>The screen shows a full experience bar: presents what the grade has given.</summary>
    /// <param name="grade">The completed one of the main level.</param>
    void ShowCollectionUI(GradesConfig? grade) => Main.ShowCollectionUI(grade);

    /// <summary>Who comes next to a seat; -1 for the last one when nobody has left.</summary>
    int RandomOneCharacter(int last, int slot) => Main.RandomOneCharacter(last, slot);

    /// <summary>Who sits at a seat; -1 for nobody.</summary>
    int CharacterAt(int slot) => Main.CharacterAt(slot);

    void RecordCharacter(int slot, int id) => Main.RecordCharacter(slot, id);

    /// <summary>Customers that this level adds to those of the player's city.</summary>
    IEnumerable<int> NewCharacters => Main.NewCharacters;

    static ILevelModel Main => LevelControl.I;
}

/// <summary>How orders of any ingredients come about.</summary>
/// <param name="Few">Chance in percent by the number of such orders, with one or two customers.</param>
/// <param name="Many">The same with more customers.</param>
/// <param name="Sizes">Weights of one, two, three ... ingredients.</param>
public readonly record struct AnyOrderWeights(int[] Few, int[] Many, int[] Sizes);
