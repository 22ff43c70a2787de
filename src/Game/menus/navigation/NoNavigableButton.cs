namespace Sevens.Menus;

/// <summary>Marks a control that can be clicked but never gets the focus from somebody's keys.</summary>
public sealed class NoNavigableButton : Component;
