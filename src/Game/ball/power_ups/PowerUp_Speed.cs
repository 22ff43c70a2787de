/*
 * Saves both speeds and the boot material on entry, then writes them back on leaving. Equip does
 * both jobs, so the two directions stay symmetric. Values are restored, not subtracted, so a speed
 * changed in between is lost.
 */
namespace Sevens.Balls;

/// <summary>Outfielders run faster, in golden boots. Tuned in "content/Match/tuning.json".</summary>
public class PowerUp_Speed : PowerUp
{
    private const int Sneakers = 2;

    [Tuned] public float speedAdd;

    /// <summary>The material of the golden boots.</summary>
    public Material? material;

    /// <summary>Each footballer's values before the power-up, restored when it ends.</summary>
    private readonly List<(float Speed, float DribblingSpeed, Material? Boots)> before = [];

    protected override string Marker => "speed";

    public override void Enter(GamePlayer[] players, List<PowerUp> powerUps)
    {
        base.Enter(players, powerUps);
        before.Clear();
        foreach (var player in players)
        {
            var boots = Boots(player);
            // Saved even for iidd 0, who is not equipped, so that index i here matches players[i]
            // in Leave.
            before.Add((player.speed, player.dribblingSpeed, boots?[Sneakers]));
            if (player.iidd != 0)
                Equip(player, player.speed + speedAdd, player.dribblingSpeed + speedAdd, material, active: true);
        }
    }

    public override void Leave()
    {
        // Takes this power-up off the active list first, so IsPowerUpActive is already false when
        // the states are notified below.
        base.Leave();
        for (int i = 0; i < players.Length; i++)
        {
            if (players[i].iidd != 0)
                Equip(players[i], before[i].Speed, before[i].DribblingSpeed, before[i].Boots, active: false);
        }
    }

    private static void Equip(GamePlayer player, float speed, float dribblingSpeed, Material? boots, bool active)
    {
        player.speed = speed;
        player.dribblingSpeed = dribblingSpeed;
        // Without a Kit child or its renderer, only the speeds change.
        if (Boots(player) is { } materials)
            materials[Sneakers] = boots;
        player.CurrentState?.OnPowerUpSpeed(active);
    }

    private static Material?[]? Boots(GamePlayer player) => player.modelTransform.Object.Child("Kit")?.Get<MeshRenderer>()?.Materials;
}
