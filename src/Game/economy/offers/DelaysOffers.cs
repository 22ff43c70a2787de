namespace Sevens.Economy;

/// <summary>While its object is shown, the pop-up chosen after a match waits: the news of a title or a defeat comes first.</summary>
public sealed class DelaysOffers : Component;
