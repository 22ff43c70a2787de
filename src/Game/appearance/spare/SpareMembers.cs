namespace Sevens.Appearance;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class ballTextureLoader
{
    /// <param name="numtexture">The ball's number minus one; -1 is the default ball.</param>
    public IEnumerator<Wait> loadTextureInSeconds(int numtexture, float time)
    {
        yield return Wait.Seconds(time);
        Show(numtexture + 1);
    }
}

public sealed partial class AnimationsInMenu
{
    public void Animate(SceneObject footballer) => footballer.Get<InstantiateTPose>()!.animator.FadeTo(RandomAnimation);
}

public sealed partial class AddTextToTexture
{
    // These do nothing: a shirt's text is its number, which CreateAndAddTextToTexture draws.
    public void SetText(string text) { }

    public void ChangeText(string text) { }
}

public abstract partial class PreviewDresser
{
    public static int ConvertTeam(int team) => team;
}

public sealed partial class skinnerForCustomizator
{
    /// <summary>Hands the kit on as the squad index, and the goalkeeper's kit as the kit.</summary>
    public void InitialTeamSelect(int team, int camiseta, int camArquero) => InitialSetup(model, team, camiseta, camArquero, 0);
}
