namespace Sevens.App;

/// <summary>One row of the missions: what to do, how far the player is, and the reward.</summary>
public sealed class MissionBarHandler : Component
{
    private const float CloseEnough = 0.005f;

    /// <summary>Easing rate of the bar, per second.</summary>
    public float speed = 1;

    public Image fill = null!;
    public Label cuantityText = null!;
    public Image icon = null!;

    /// <summary>The whole row. It takes the focus also while there is nothing to claim.</summary>
    public Button rewardButton = null!;

    /// <summary>Shown in place of the price tag while the reward can be claimed.</summary>
    public SceneObject claimSign = null!;

    public Label rewardText = null!;
    public Image iconCoin = null!, iconBills = null!;
    public Label titleText = null!;

    /// <summary>Index of the shown mission in the list of all missions.</summary>
    public int missionPos;

    private float destiny;

    public void UpdateMask(int progress, int cuantity)
    {
        cuantityText.Text = $"{progress}/{cuantity}";
        destiny = cuantity > 0 ? Math.Clamp(progress / (float)cuantity, 0, 1) : 1;
        fill.Color = Style.Color(destiny < 1 ? "tangerine" : "grass");
    }

    public void ShowClaim(bool waits)
    {
        claimSign.Active = waits;
        rewardText.Object.Parent!.Active = !waits;
    }

    protected override void OnFrame()
    {
        fill.Fill = float.Lerp(fill.Fill, destiny, MathF.Min(1, Time.Delta * speed));
        if (MathF.Abs(fill.Fill - destiny) < CloseEnough)
            fill.Fill = destiny;
    }
}
