namespace Sevens.Backend;

/// <summary>
/// The facade for outside services: accounts, analytics, adverts, purchases, the server's clock.
/// Answers come in a later frame, never inside the call that asked.
/// </summary>
public sealed partial class TavrelBack
{
    /// <summary>Grows when the server must no longer let older games in.</summary>
    public const int APP_INTERNAL_VERSION = 1;

    private static readonly GameSlot<TavrelBack> instance = new(() => new TavrelBack());

    public static TavrelBack Instance => instance.Value;

    /// <summary>Null until somebody has logged in.</summary>
    public KvPlayer? CurrentPlayer { get; set; }

    public KvGameServerInfoData serverInfoData { get; } = new();

    /// <summary>The graphics device has vertex texture fetch (VTF); only very old ones lack it.</summary>
    public bool supportsVTF { get; set; } = true;
}
