using System.Numerics;
using Zoqa.Engine;

namespace Zoqa.Developer;

/// <summary>Buttons of equal size, in as many lines as necessary.</summary>
sealed class ToolRow(Transform parent)
{
    const float Gap = 8, Height = 72, MinWidth = 160;

    readonly List<Slot> buttons = [];

    /// <summary>Shows these buttons instead of the previous ones.</summary>
    /// <param name="top">Distance from the upper edge of the parent.</param>
    /// <returns>The <paramref name="top"/> for the next element below the buttons.</returns>
    public float Show(float top, IReadOnlyList<string> labels, Func<int, bool> isOn, Action<int> clicked)
    {
        var room = ((RectTransform)parent).Size.X - 2 * Gap;
        var perLine = Math.Clamp((int)((room + Gap) / (MinWidth + Gap)), 1, Math.Max(labels.Count, 1));
        var width = (room + Gap) / perLine - Gap;
        while (buttons.Count < labels.Count)
            buttons.Add(new(parent, buttons.Count));
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Button.gameObject.SetActive(i < labels.Count);
            if (i >= labels.Count)
                continue;
            buttons[i].Clicked = clicked;
            buttons[i].Button.gameObject.Name = labels[i];
            buttons[i].Button.Show(ToolText.Translate(labels[i]), isOn(i));
            var rect = buttons[i].Button.rectTransform;
            rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.UnitY;
            rect.SizeDelta = new(width, Height);
            rect.AnchoredPosition = new(Gap + i % perLine * (width + Gap), -top - i / perLine * (Height + Gap));
        }
        return top + (labels.Count + perLine - 1) / perLine * (Height + Gap);
    }

    sealed class Slot
    {
        public Slot(Transform parent, int index)
        {
            Button = new(() => Clicked(index));
            Button.Instantiate(parent);
        }

        public ToolButton Button { get; }

        public Action<int> Clicked { get; set; } = static _ => { };
    }
}
