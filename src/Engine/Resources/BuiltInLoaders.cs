/*
 * Ties file extensions to the functions that turn such a file into an object, in a store that the
 * caller supplies.
 */
namespace Sevens.Engine;

/// <summary>Registers the resource loaders for the engine's own file types.</summary>
internal static class BuiltInLoaders
{
    public static void Register(ResourceStore store)
    {
        store.RegisterLoader(file => new TextFile(file.ReadText()), [".txt", ".json"]);
        store.RegisterLoader(Model.Load, [".model"]);
        store.RegisterLoader(ClipSet.Load, [".clips"]);
        store.RegisterLoader(AnimatorController.Load, [".json"]);
        store.RegisterLoader(Texture.Load, [".png", ".jpg"]);
        // Shares its extensions with the texture loader and depends on it, since Sprite.Load
        // requests the Texture of the same path.
        store.RegisterLoader(Sprite.Load, [".png", ".jpg"]);
        store.RegisterLoader(Font.Load, [".ttf"]);
        store.RegisterLoader(FigureShape.Load, [".figure"]);
        store.RegisterLoader(SoundClip.Load, [".ogg"]);
    }
}
