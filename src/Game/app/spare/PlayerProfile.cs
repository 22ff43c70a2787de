namespace Sevens.App;

/// <summary>A panel with somebody's name and picture.</summary>
public sealed class PlayerProfile : Component
{
    public Label? userName;
    public RawImage? avatarImage;

    protected override void OnCreated() => Log.Info("AWAKE player profile");

    protected override void OnFirstFrame() => Log.Info("START player profile");
}
