namespace Sevens.Tutorial;

/// <summary>The lesson on shots.</summary>
public class GameManagerState_TutorialGoal : GameManagerState;
