namespace Sevens.Menus;

/// <summary>Marks a control that can be clicked but is skipped by focus navigation.</summary>
public sealed class NoNavigableButton : Component;
