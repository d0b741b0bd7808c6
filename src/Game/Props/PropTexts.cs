namespace Zoqa.Props;

/// <summary>The keys of the texts about a prop.</summary>
/// <param name="Offer">Asks whether to use the prop.</param>
/// <param name="Accept">The button that accepts the offer.</param>
/// <param name="NoTarget">Says that the prop would change nothing.</param>
public sealed record PropTexts(string Name, string Description, string Offer, string Accept, string NoTarget);
