namespace Sevens.Presentation;

/// <summary>
/// The one sound source for all speech, in matches and menus; a new line cuts off the previous one. A singleton, so
/// that speech continues across scene changes.
/// </summary>
public sealed class Commentator : Singleton<Commentator>
{
    public SoundSource Voice { get; private set; } = null!;

    protected override void OnCreated() => Voice = Object.Add<SoundSource>();
}
