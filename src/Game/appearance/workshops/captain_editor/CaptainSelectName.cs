namespace Sevens.Appearance;

/// <summary>The captain editor's tab for name, skin and shirt number. Choosing a number turns the preview to his back for a while.</summary>
public sealed class CaptainSelectName : CaptainCustomizeSection
{
    private const float TurnSeconds = 1;

    /// <summary>Real seconds from the first number chosen until he turns back.</summary>
    private const float BackSeconds = 3;

    // One child for each skin tone, and for each number from 0.
    public SceneObject skinScrollContent = null!;
    public SceneObject jerseyNumScrollContent = null!;

    private bool rotated;

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        SetSkin(0);
    }

    public void SetName(string text) => manager.jugador.name = text;

    /// <param name="position">0 to 1 along the tones.</param>
    public void SetSkin(float position)
    {
        manager.jugador.piel = Pick(skinScrollContent, position);
        Dress();
    }

    /// <param name="position">0 to 1 along the numbers.</param>
    public void SetJerseyNumber(float position)
    {
        // On the manager: this tab's own routines would end when another tab hides it, and he would stay turned.
        if (!rotated)
            manager.StartRoutine(ShowBack());
        manager.jugador.numeroCamiseta = Pick(jerseyNumScrollContent, position);
        Dress();
    }

    private IEnumerator<Wait> ShowBack()
    {
        rotated = true;
        TurnHalf();
        yield return Wait.RealSeconds(BackSeconds);
        TurnHalf();
        yield return Wait.Seconds(TurnSeconds); // a second turn begun during this one would leave him askew
        rotated = false;
    }

    private void TurnHalf() => Tweens.Turn(player.Transform, new Vector3(0, 180, 0), TurnSeconds);
}
