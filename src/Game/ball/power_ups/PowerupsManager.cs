namespace Sevens.Balls;

/// <summary>Activates both teams' power-ups, counts them down in open play and shows them on the HUD.</summary>
public sealed class PowerupsManager
{
    /// <summary>HUD slots per team. Further power-ups are active but not shown until a slot is free.</summary>
    public const int MaxPowerUpsSimultaneously = 5;

    private readonly SimpleGameManager game;

    /// <summary>For each team an object with one power-up of every kind.</summary>
    private readonly SceneObject[] powerUps;

    /// <summary>Per team, sorted by the time remaining.</summary>
    private readonly List<PowerUp>[] activePowerUps = [[], []];

    private readonly Slot[][] hud;

    public PowerupsManager(SimpleGameManager game)
    {
        this.game = game;
        var holder = Scenes.FindByTag("PowerUp")!;
        powerUps = [holder, holder.Clone()];
        hud = [MakeSlots("PowerUpContainerLeft"), MakeSlots("PowerUpContainerRight")];
        ActualizePowerUps();
    }

    /// <summary>Activates a power-up. One that is already active is neither stacked nor extended.</summary>
    public void ActivatePowerUp<T>(int team) where T : PowerUp
    {
        if (IsPowerUpActive<T>(team))
            return;
        var powerUp = powerUps[team].Get<T>()!;
        powerUp.Enter(game.players[team], activePowerUps[team]);
        activePowerUps[team].Add(powerUp);
        ActualizePowerUps();
    }

    public void endPowerUp<T>(int team) where T : PowerUp
    {
        if (IsPowerUpActive<T>(team))
            powerUps[team].Get<T>()!.Leave();
    }

    public bool IsPowerUpActive<T>(int team) where T : PowerUp
    {
        foreach (var powerUp in activePowerUps[team])
        {
            if (powerUp is T)
                return true;
        }

        return false;
    }

    public bool IsAPowerUpActive(int team) => activePowerUps[team].Count > 0;

    /// <summary>Counts down. Called only in open play, so power-ups pause whenever play stops.</summary>
    public void UpdatePowerUps()
    {
        for (int team = 0; team < 2; team++)
        {
            // Backwards, because an expired one removes itself from the list.
            for (int i = activePowerUps[team].Count - 1; i >= 0; i--)
            {
                var powerUp = activePowerUps[team][i];
                if (i < MaxPowerUpsSimultaneously)
                    hud[team][i].ShowSeconds(powerUp.TimeCounter);
                powerUp.OnUpdate();
            }
        }
    }

    public void removeActivePowerUps()
    {
        foreach (var active in activePowerUps)
        {
            while (active.Count > 0)
                active[^1].Leave();
        }
    }

    /// <summary>Sorts the active power-ups and refreshes the HUD.</summary>
    public void ActualizePowerUps()
    {
        for (int team = 0; team < 2; team++)
        {
            var active = activePowerUps[team];
            active.Sort(static (a, b) => a.TimeCounter.CompareTo(b.TimeCounter));
            for (int i = 0; i < MaxPowerUpsSimultaneously; i++)
                hud[team][i].Show(i < active.Count ? active[i] : null);
        }
    }

    private static Slot[] MakeSlots(string container)
    {
        var first = Scenes.FindByTag(container)!.Transform.ChildAt(0).Object;
        var slots = new Slot[MaxPowerUpsSimultaneously];
        for (int i = 0; i < slots.Length; i++)
            slots[i] = new Slot(i == 0 ? first : first.Clone(first.Parent));
        return slots;
    }

    /// <summary>A HUD slot: an icon and the seconds remaining.</summary>
    private sealed class Slot(SceneObject place)
    {
        private readonly RawImage icon = place.Transform.ChildAt(0).Object.Get<RawImage>()!;
        private readonly Label seconds = place.Transform.ChildAt(1).Object.Get<Label>()!;
        private int shown = -1;

        public void Show(PowerUp? powerUp)
        {
            place.Active = powerUp != null;
            if (powerUp == null)
                return;
            icon.Texture = powerUp.image;
            ShowSeconds(powerUp.TimeCounter);
        }

        public void ShowSeconds(float left)
        {
            int now = (int)MathF.Round(left);
            if (now == shown || left <= 0)
                return;
            shown = now;
            seconds.Text = now.ToString();
        }
    }
}
