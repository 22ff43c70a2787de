namespace Sevens.Tutorial;

/// <summary>The coach talks.</summary>
public class GameManagerState_TutorialTalk : GameManagerState;
