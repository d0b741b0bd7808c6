using System.Globalization;
using Zoqa.Engine;
using Zoqa.Engine.UI;

namespace GameFrame;

/// <summary>Conversions of loosely typed values, and small questions that many features ask.</summary>
public static class Utils
{
    public static int Int(object? value) => Convert.ToInt32(value, CultureInfo.InvariantCulture);

    public static long Long(object? value) => Convert.ToInt64(value, CultureInfo.InvariantCulture);

    /// <summary>Rounded to two places.</summary>
    public static float Float(object? value) => MathF.Round(Convert.ToSingle(value, CultureInfo.InvariantCulture), 2);

    /// <summary>What stands behind the last "_": "12" of "item_12".</summary>
    public static string Uid(string text) => text[(text.LastIndexOf('_') + 1)..];

    public static void LogForMat(string format, params object?[] args) =>
        CLog.FrameworkLog(string.Format(CultureInfo.InvariantCulture, format, args));

    /// <summary>A number from min up to, but without, max that is not excluded; there must be one.</summary>
    public static int RandomId(int min, int max, ICollection<int>? excluded)
    {
        int id;
        do
            id = RandomHelper.Random(min, max - 1);
        while (excluded?.Contains(id) == true);
        return id;
    }

    /// <summary>Whether the player's finger lies on the interface, so that the world below must not answer.</summary>
    public static bool IsClickOnUI() => Input.Touches.Count > 0 && EventSystem.IsOverUI(Input.Touches[0].Position);
}
