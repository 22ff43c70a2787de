using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Sevens.Bake;

public static class GlbFile
{
    /// <summary>Loads without validation, because the hidden triangles of a body's unused slot have no normals.</summary>
    public static ModelRoot Read(string fileName) => ModelRoot.Load(fileName, new ReadSettings { Validation = ValidationMode.Skip });
}
