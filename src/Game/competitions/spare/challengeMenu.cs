namespace Sevens.Competitions;

/// <summary>The place of the challenges among the old online menus. It does nothing; they have screens of their own.</summary>
public sealed class challengeMenu : Component;
