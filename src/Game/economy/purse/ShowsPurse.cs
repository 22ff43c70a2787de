namespace Sevens.Economy;

/// <summary>Marks the canvas of a pop-up above which the purse stays in view.</summary>
public sealed class ShowsPurse : Component;
