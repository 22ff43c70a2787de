namespace Sevens.Balls;

/// <summary>A team's advantage for some seconds of open play. Each team has one component of every kind and uses it again and again.</summary>
public abstract class PowerUp : Component
{
    public float duration = 10;

    /// <summary>On the HUD.</summary>
    public Texture? image;

    protected float timeCounter;
    protected GamePlayer[] players = [];
    protected List<PowerUp> powerUps = [];

    /// <summary>What is left of it.</summary>
    public float TimeCounter => timeCounter;

    /// <summary>Over the heads of its team; none for those that only count down.</summary>
    protected virtual string Marker => "";

    /// <param name="powerUps">Those that run for the same team; this one is about to join them.</param>
    public virtual void Enter(GamePlayer[] players, List<PowerUp> powerUps)
    {
        timeCounter = duration;
        this.players = players;
        this.powerUps = powerUps;
        if (Marker == "")
            return;
        foreach (var player in players)
            player.controlledIndicator?.AddPowerUp(Marker);
    }

    public virtual void Leave()
    {
        if (Marker != "")
        {
            foreach (var player in players)
                player.controlledIndicator?.quitPowerUps();
        }

        powerUps.Remove(this);
        SimpleGameManager.Instance.powerupsManager!.ActualizePowerUps();
    }

    public virtual void OnUpdate()
    {
        timeCounter -= Time.Delta;
        if (timeCounter < 0)
            Leave();
    }

    /// <summary>A little larger, for all to see.</summary>
    protected void Grow()
    {
        foreach (var player in players)
        {
            if (player.iidd != 0)
                player.Transform.LocalScale = new Vector3(1.01f);
        }
    }

    protected void Shrink()
    {
        foreach (var player in players)
            player.Transform.LocalScale = Vector3.One;
    }
}
