namespace Sevens.Competitions;

/// <summary>A marker without behaviour: challenges are run by <see cref="ChallengeManager"/>.</summary>
public sealed class challengeMenu : Component;
