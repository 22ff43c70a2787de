namespace Sevens.Engine;

/// <summary>Plays a clip. Sound goes on while game time stands still.</summary>
public sealed class SoundSource : Component
{
    public SoundClip? Clip { get; set; }

    /// <summary>Any number is passed on.</summary>
    public float Volume { get; set; } = 1;

    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>True right after <see cref="Play"/>, false when the clip is over.</summary>
    public bool IsPlaying => false;

    public void Play() { }

    public void Stop() { }

    /// <summary>Sounds on top of what plays.</summary>
    public void PlayOnce(SoundClip? clip, float volume = 1) { }
}

/// <summary>A sound file. Its length is known without decoding it.</summary>
public sealed class SoundClip
{
    public float Length { get; private init; }

    public static SoundClip Load(ResourceFile file) => throw new NotImplementedException();
}

internal sealed class SoundState;
