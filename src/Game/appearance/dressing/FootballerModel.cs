namespace Sevens.Appearance;

/// <summary>The model of everybody who runs on a pitch or poses in a menu: a body that clips move, its clothes, and who dresses it.</summary>
internal static class FootballerModel
{
    /// <param name="isFine">With more detail, for menus.</param>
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
