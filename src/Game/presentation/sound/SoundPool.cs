using System.Runtime.InteropServices;

namespace Sevens.Presentation;

/// <summary>
/// Plays sound effects by key on a growing pool of sources. Speech goes to the commentator's single source instead.
/// </summary>
public sealed class SoundPool
{
    private readonly SceneObject holder;
    private readonly Dictionary<string, SoundName> fxSounds = [];
    private readonly List<SoundSource> audioSources = [];

    /// <param name="holder">The object that the sources are added to.</param>
    /// <param name="simultaneous">Initial pool size.</param>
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

    /// <summary>Like <see cref="Find"/>, but logs a missing key.</summary>
    public SoundName? Need(string code)
    {
        var found = Find(code);
        if (found == null)
            Log.Info("FX NOT FOUND " + code);
        return found;
    }

    /// <summary>Returns an idle source, or adds one. It is not reserved: play on it at once.</summary>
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
        source.Clip = clip;
        source.Volume = 1;
        source.Pitch = 1;
        source.Play();
    }

    public void StopAllSounds()
    {
        foreach (var source in audioSources)
            source.Stop();
        Commentator.Instance.Voice.Stop();
    }
}
