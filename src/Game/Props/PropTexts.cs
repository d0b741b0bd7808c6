namespace Zoqa.Props;

/// <summary>What is said of a prop, by the keys of the texts.</summary>
/// <param name="Offer">Asks whether it is to help.</param>
/// <param name="Accept">The answer to that.</param>
/// <param name="NoTarget">There is nothing for it to do.</param>
public sealed record PropTexts(string Name, string Description, string Offer, string Accept, string NoTarget);
