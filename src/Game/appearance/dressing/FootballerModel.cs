namespace Sevens.Appearance;

/// <summary>Builds the footballer model for matches and menus: animator, meshes, shirt number and <see cref="skinner"/>.</summary>
internal static class FootballerModel
{
    /// <param name="isFine">Uses the high-detail meshes, for menus.</param>
    public static skinner AddTo(SceneObject model, bool isFine = false)
    {
        string kind = isFine ? "" : "_match";
        model.Add<Animator>(animator => animator.Controller = Resources.Need<AnimatorController>(FootballerAnimator.Path));
        Resources.Need<Model>("Models/footballer" + kind).AddTo(model, Material.Person);

        var shirt = model.Child("Kit")!;
        var materials = shirt.Get<MeshRenderer>()!.Materials;
        shirt.Add<AddTextToTexture>(number => number.mat = materials[AddTextToTexture.NUM_INDEX]!);
        materials[AddTextToTexture.NUM_INDEX] = null;
        return model.Add<skinner>(dresser => dresser.pieces = "Models/head_parts" + kind);
    }
}
