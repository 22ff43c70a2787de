namespace Sevens.Balls;

/// <summary>The trail behind a footballer who runs with the speed power-up.</summary>
public class InstantiateTrail : Component
{
    public string trailName = "playerTrail1";

    protected Trail? trail;

    public void InstantiatePlayerTrail(GamePlayer player) { }

    protected override void OnFrame() { }

    /// <summary>From now on it shows while he runs.</summary>
    public void EnableTrail() { }

    public void StopTrail() { }

    /// <summary>Lets it fade.</summary>
    public void StopTrailSmooth() { }
}
