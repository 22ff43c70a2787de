namespace Sevens.Tutorial;

/// <summary>An opponent with the ball, who runs where the lesson wants him.</summary>
public class GamePlayerState_TutorialDribbling : GamePlayerState;
