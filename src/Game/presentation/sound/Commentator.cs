namespace Sevens.Presentation;

/// <summary>
/// He has one mouth: all that is spoken, in matches and menus, plays on this source, and a new line cuts the one before.
/// He outlives the scenes, so that a change of screen does not take the word out of his mouth.
/// </summary>
public sealed class Commentator : Singleton<Commentator>
{
    public SoundSource Voice { get; private set; } = null!;

    protected override void OnCreated() => Voice = Object.Add<SoundSource>();
}
