namespace Sevens.Engine;

/// <summary>The ears of a camera. Sounds have no place in the world, so all ears hear the same.</summary>
public sealed class SoundListener : Component
{
    /// <summary>Of all that sounds: 0 mutes the game.</summary>
    public static float Volume { get => Game.Current.Sound.Volume; set => Game.Current.Sound.Volume = value; }
}
