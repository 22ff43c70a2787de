namespace Sevens.Presentation;

/// <summary>Stops the match and opens the pause menu.</summary>
public class pauseGame : Component
{
    /// <summary>Pausing is allowed.</summary>
    public bool activePause;

    public void pausar() { }
}
