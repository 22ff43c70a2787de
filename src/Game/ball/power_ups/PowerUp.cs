namespace Sevens.Balls;

/// <summary>A team bonus that lasts some seconds of open play. Each team has one reusable component of each kind.</summary>
public abstract class PowerUp : Component
{
    public float duration = 10;

    /// <summary>Its icon on the HUD.</summary>
    public Texture? image;

    protected float timeCounter;
    protected GamePlayer[] players = [];
    protected List<PowerUp> powerUps = [];

    /// <summary>Seconds remaining.</summary>
    public float TimeCounter => timeCounter;

    /// <summary>Name of the marker shown above the team's heads; empty for none.</summary>
    protected virtual string Marker => "";

    /// <param name="powerUps">The team's active power-ups; the caller adds this one afterwards.</param>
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

    /// <summary>Scales the outfielders up by 1 %.</summary>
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
