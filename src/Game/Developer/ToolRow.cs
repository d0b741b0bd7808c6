using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>Buttons of one size, as many in a line as there is room for. They are used again.</summary>
sealed class ToolRow(Transform parent)
{
    const float Gap = 8, Height = 72, LeastWidth = 160;

    readonly List<Place> buttons = [];

    /// <summary>Shows buttons from a height downwards.</summary>
    /// <param name="top">Units below the upper edge of the parent.</param>
    /// <returns>Where the next thing can stand.</returns>
    public float Show(float top, IReadOnlyList<string> labels, Func<int, bool> isOn, Action<int> clicked)
    {
        var room = ((RectTransform)parent).Size.X - 2 * Gap;
        var inLine = Math.Clamp((int)((room + Gap) / (LeastWidth + Gap)), 1, Math.Max(labels.Count, 1));
        var width = (room + Gap) / inLine - Gap;
        while (buttons.Count < labels.Count)
            buttons.Add(new(parent, buttons.Count));
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Button.gameObject.SetActive(i < labels.Count);
            if (i >= labels.Count)
                continue;
            buttons[i].Clicked = clicked;
            buttons[i].Button.gameObject.Name = labels[i];
            buttons[i].Button.Show(ToolText.Say(labels[i]), isOn(i));
            var rect = buttons[i].Button.rectTransform;
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.UnitY;
            rect.SizeDelta = new(width, Height);
            rect.AnchoredPosition = new(Gap + i % inLine * (width + Gap), -top - i / inLine * (Height + Gap));
        }
        return top + (labels.Count + inLine - 1) / inLine * (Height + Gap);
    }

    sealed class Place
    {
        public Place(Transform parent, int index)
        {
            Button = new(() => Clicked(index));
            Button.Instantiate(parent);
        }

        public ToolButton Button { get; }

        public Action<int> Clicked { get; set; } = static _ => { };
    }
}
