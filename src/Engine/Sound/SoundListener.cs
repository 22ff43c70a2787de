namespace Sevens.Engine;

/// <summary>The audio listener of a camera. Sound is not positional, so only its static master volume matters.</summary>
public sealed class SoundListener : Component
{
    /// <summary>Master volume; 0 mutes the game.</summary>
    public static float Volume { get => Game.Current.Sound.Volume; set => Game.Current.Sound.Volume = value; }
}
