namespace GameFrame;

/// <summary>A component that shows something by its language key.</summary>
public interface IUILang
{
    string Key { get; set; }

    /// <summary>What it shows at the moment.</summary>
    string Value { get; set; }

    /// <summary>Shows the key anew, in the language of the moment.</summary>
    void Refresh();
}
