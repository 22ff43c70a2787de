using System.Runtime.InteropServices;

namespace Sevens.Presentation;

/// <summary>
/// Short sounds by name, spread over a few sources that are used again and again. What is spoken goes to the commentator,
/// who never talks over himself.
/// </summary>
public sealed class SoundPool
{
    private readonly SceneObject holder;
    private readonly Dictionary<string, SoundName> fxSounds = [];
    private readonly List<SoundSource> audioSources = [];

    /// <param name="holder">Gets the sources.</param>
    /// <param name="simultaneous">How many sound at once before there must be another source.</param>
    public SoundPool(SceneObject holder, IEnumerable<SoundName> table, int simultaneous)
    {
        this.holder = holder;
        foreach (var row in table)
            fxSounds.Add(row.key, row);
        for (int i = 0; i < simultaneous; i++)
            audioSources.Add(holder.Add<SoundSource>());
    }

    public ReadOnlySpan<SoundSource> Sources => CollectionsMarshal.AsSpan(audioSources);

    public SoundName? Find(string code) => fxSounds.GetValueOrDefault(code);

    /// <summary>As <see cref="Find"/>, and the log names what is missing.</summary>
    public SoundName? Need(string code)
    {
        var found = Find(code);
        if (found == null)
            Log.Info("FX NOT FOUND " + code);
        return found;
    }

    /// <summary>One that does not play. It is only taken once something plays on it.</summary>
    public SoundSource getAudioSource()
    {
        foreach (var source in audioSources)
        {
            if (!source.IsPlaying)
                return source;
        }

        var another = holder.Add<SoundSource>();
        audioSources.Add(another);
        return another;
    }

    /// <param name="volume">-1 for the one in the table.</param>
    public void PlayFx(string code, float volume = -1)
    {
        if (matchData.Instance.sfx && Need(code) is { } sound)
            sound.PlayOn(sound.IsSpoken ? Commentator.Instance.Voice : getAudioSource(), volume);
    }

    public void PlayClip(SoundClip clip)
    {
        if (!matchData.Instance.sfx)
            return;
        var source = clip.IsSpoken ? Commentator.Instance.Voice : getAudioSource();
        (source.Clip, source.Volume, source.Pitch) = (clip, 1, 1);
        source.Play();
    }

    public void StopAllSounds()
    {
        foreach (var source in audioSources)
            source.Stop();
        Commentator.Instance.Voice.Stop();
    }
}
