namespace Sevens.App;

/// <summary>Runs its actions in every frame in which any key or button is held, after a first moment.</summary>
public sealed class GetInputToScene : Component
{
    public ActionList CallScene = new();

    /// <summary>Seconds.</summary>
    public float timeToEnableInput = 0.5f;

    private float timerInput;

    protected override void OnFrame()
    {
        if (Controls.AnyHeld && timerInput > timeToEnableInput)
            CallScene.Run();
        timerInput += Time.Delta;
    }
}
