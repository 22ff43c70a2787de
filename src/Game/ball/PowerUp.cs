namespace Sevens.Balls;

/// <summary>A team's advantage for some seconds of open play.</summary>
public abstract class PowerUp : Component
{
    public float duration = 10;

    /// <summary>On the HUD.</summary>
    public Texture? image;

    protected float timeCounter;
    protected GamePlayer[] players = [];
    protected List<PowerUp> powerUps = [];

    public float TimeCounter => timeCounter;

    /// <param name="powerUps">Those that run for the same team; this one is about to join them.</param>
    public virtual void Enter(GamePlayer[] players, List<PowerUp> powerUps)
    {
        timeCounter = duration;
        this.players = players;
        this.powerUps = powerUps;
    }

    public virtual void Leave() { }

    public virtual void OnUpdate() { }
}
