namespace Sevens.Appearance;

/// <summary>One entry of an item list in the captain editor.</summary>
public sealed record CaptainContentItem(string name, int price, Sprite? image);
