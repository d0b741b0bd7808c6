using System.Globalization;
using System.Reflection;
using System.Text;
using Zoqa.Engine;

namespace GameFrame;

/// <summary>Small functions of the framework, grouped by topic.</summary>
public static class Utility
{
    public static class Text
    {
        public static string Format(string format, params object?[] args) =>
            string.Format(CultureInfo.CurrentCulture, format ?? throw new GameFrameException("Format is invalid."), args);

        /// <summary>Returns a name for one of several objects of the same type: "Type" or "Type.name".</summary>
        public static string GetFullName(Type type, string? name) =>
            string.IsNullOrEmpty(name) ? type.FullName! : $"{type.FullName}.{name}";
    }

    /// <summary>Converts pixels to lengths on the real screen, and bytes to text.</summary>
    public static class Converter
    {
        const float CentimetersPerInch = 2.54f;

        public static float ScreenDpi { get; set; } = 96;

        public static float GetInchesFromPixels(float pixels) => pixels / ScreenDpi;

        public static float GetCentimetersFromPixels(float pixels) => GetInchesFromPixels(pixels) * CentimetersPerInch;

        public static string GetStringFromBytes(byte[]? bytes) => Encoding.UTF8.GetString(bytes ?? throw new GameFrameException("Bytes is invalid."));
    }

    public static class AssemblyUtility
    {
        const string Game = "Zoqa.Game";

        /// <summary>All types of the framework and the game, for searches by base class or name.</summary>
        public static IEnumerable<Type> Types => [.. typeof(Utility).Assembly.GetTypes(), .. LoadGameAssembly()?.GetTypes() ?? []];

        /// <summary>Loads the assembly of the game by its name, because the framework has no reference to it.</summary>
        public static Assembly? LoadGameAssembly()
        {
            try
            {
                return Assembly.Load(Game);
            }
            catch (FileNotFoundException error)
            {
                Log.Error(Game, error);
                return null;
            }
        }
    }
}
