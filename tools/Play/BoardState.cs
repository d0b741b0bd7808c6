/*
 * Writes a snapshot of the running game, from the player's progress to orders and boxes, into one
 * JSON file.
 */
using System.Text.Json;
using Zoqa.Board;
using Zoqa.Level;

namespace Zoqa.Play;

/// <summary>Saves the state of the board as JSON, for other programs.</summary>
static class BoardState
{
    static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>
    /// The property names become the JSON keys, so renaming one changes the format for its readers.
    /// The orders and boxes are enumerated only during serialization. An existing file is
    /// overwritten.
    /// </summary>
    public static void Save(string file) => File.WriteAllText(file, JsonSerializer.Serialize(new
    {
        city = CharacterInfoControl.I.ChaLevel,
        grade = CharacterInfoControl.I.ChaGrade,
        experience = CharacterInfoControl.I.ChaEx,
        coins = CharacterInfoControl.I.ChaCoin,
        supply = LevelModelChangeCtrl.I.GetWaitCardNumInGame(),
        orders = LevelControl.I.milkTeaProParser.dataList
            .Select(static order => new { drink = order.id, any = order.IsAny, size = order.Size, delivered = order.comFormulationIDs }),
        boxes = BoxControl.I.boxInfos.Select(static box => new { open = box.IsUnlock, cards = box.CardIDs }),
    }, readable));
}
