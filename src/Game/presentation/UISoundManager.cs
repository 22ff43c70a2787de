namespace Sevens.Presentation;

/// <summary>Sounds and music of the menus. It lives as long as the game.</summary>
public sealed class UISoundManager : Singleton<UISoundManager>
{
    /// <summary>Makes sure that it exists.</summary>
    public void Initialize() { }

    public void PlaySoundClip(SoundClip clip) { }
}
