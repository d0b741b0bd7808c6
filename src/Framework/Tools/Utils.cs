using System.Globalization;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Conversions for values of unknown type, and small functions that many features need.</summary>
public static class Utils
{
    public static int Int(object? value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    public static long Long(object? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    /// <summary>Converts a value to a number with two decimal places.</summary>
    public static float Float(object? value) => MathF.Round(Convert.ToSingle(value, CultureInfo.InvariantCulture), 2);

    /// <summary>Returns the text after the last "_": "12" for "item_12".</summary>
    public static string Uid(string text) => text[(text.LastIndexOf('_') + 1)..];

    public static void LogForMat(string format, params object?[] args) =>
        CLog.FrameworkLog(string.Format(CultureInfo.InvariantCulture, format, args));

    /// <summary>
    /// Returns a random number from min (included) to max (excluded), except for the excluded ones. At least one number must be
    /// left.
    /// </summary>
    public static int RandomId(int min, int max, ICollection<int>? excluded)
    {
        int id;
        do
            id = RandomHelper.Random(min, max - 1);
        while (excluded?.Contains(id) == true);
        return id;
    }

    /// <summary>Whether the player is touching the interface. The world behind it must not react then.</summary>
    public static bool IsClickOnUI() => Input.Touches.Count > 0 && EventSystem.IsOverUI(Input.Touches[0].Position);
}
