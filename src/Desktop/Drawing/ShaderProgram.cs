using System.Reflection;
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>An OpenGL program of a vertex and a fragment shader. Scalar and vector uniforms are cached and only sent when they change.</summary>
internal sealed unsafe class ShaderProgram
{
    private const string FirstLine = "#version 330";

    private readonly GL gl;
    private readonly string vertex;
    private readonly string fragment;
    private readonly string firstLines;
    private readonly Dictionary<string, Uniform> uniforms = [];
    private uint program;

    /// <param name="vertex">File name in the "Shaders" folder, without extension; likewise <paramref name="fragment"/>.</param>
    /// <param name="defines">Preprocessor symbols that switch shader features on.</param>
    public ShaderProgram(GL gl, string vertex, string fragment, params IEnumerable<string> defines)
    {
        this.gl = gl;
        this.vertex = vertex;
        this.fragment = fragment;
        firstLines = string.Join("\n#define ", [FirstLine, .. defines, .. SoftwareDevice.Is(gl) ? ["SOFTWARE"] : Array.Empty<string>()]);
    }

    /// <summary>
    /// Binds the program; call it before setting uniforms. It compiles on first use, so that start-up does not wait for the
    /// match's shaders.
    /// </summary>
    public void Use()
    {
        if (program == 0)
            Build();
        gl.UseProgram(program);
    }

    /// <summary>Deletes the program. The next use compiles it again, with all uniforms reset.</summary>
    public void Free()
    {
        gl.DeleteProgram(program);
        program = 0;
        uniforms.Clear();
    }

    private void Build()
    {
        program = gl.CreateProgram();
        Attach(ShaderType.VertexShader, vertex + ".vert.glsl");
        Attach(ShaderType.FragmentShader, fragment + ".frag.glsl");
        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException($"The shaders {vertex} and {fragment} do not fit together: {gl.GetProgramInfoLog(program)}");
    }

    public void Set(string name, float value) => Set(name, new Vector4(value, 0, 0, 0), 1);

    public void Set(string name, Vector2 value) => Set(name, new Vector4(value, 0, 0), 2);

    public void Set(string name, Vector3 value) => Set(name, new Vector4(value, 0), 3);

    public void Set(string name, Vector4 value) => Set(name, value, 4);

    public void Set(string name, Color value) => Set(name, new Vector3(value.R, value.G, value.B));

    public void Set(string name, bool value) => Set(name, new Vector4(value ? 1 : 0, 0, 0, 0), 0);

    /// <summary>Assigns a texture unit to a sampler.</summary>
    public void SetUnit(string name, int unit) => gl.Uniform1(Find(name).Location, unit);

    // No transpose needed: row-major matrices for row vectors have the same memory layout as OpenGL's.
    public void Set(string name, in Matrix4x4 value)
    {
        fixed (Matrix4x4* first = &value)
            gl.UniformMatrix4(Find(name).Location, 1, false, (float*)first);
    }

    public void Set(string name, ReadOnlySpan<Vector3> values)
    {
        fixed (Vector3* first = values)
            gl.Uniform3(Find(name).Location, (uint)values.Length, (float*)first);
    }

    private void Set(string name, Vector4 value, int width)
    {
        var uniform = Find(name);
        if (uniform.Last == value)
            return;
        uniform.Last = value;
        switch (width)
        {
            case 0: gl.Uniform1(uniform.Location, (int)value.X); break;
            case 1: gl.Uniform1(uniform.Location, value.X); break;
            case 2: gl.Uniform2(uniform.Location, value.X, value.Y); break;
            case 3: gl.Uniform3(uniform.Location, value.X, value.Y, value.Z); break;
            default: gl.Uniform4(uniform.Location, value.X, value.Y, value.Z, value.W); break;
        }
    }

    // Uniform locations are cached, because the lookup allocates. An unused uniform has location -1, which OpenGL ignores.
    private Uniform Find(string name)
    {
        if (!uniforms.TryGetValue(name, out var uniform))
            uniforms[name] = uniform = new Uniform(gl.GetUniformLocation(program, name));
        return uniform;
    }

    private void Attach(ShaderType kind, string file)
    {
        uint shader = gl.CreateShader(kind);
        gl.ShaderSource(shader, Read(file).Replace(FirstLine, firstLines));
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException($"The shader {file} has a fault: {gl.GetShaderInfoLog(shader)}");
        gl.AttachShader(program, shader);
        gl.DeleteShader(shader);
    }

    private static string Read(string file)
    {
        using var stream = Assembly.GetExecutingAssembly().GetManifestResourceStream("Shaders/" + file)
            ?? throw new FileNotFoundException($"There is no shader {file}.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private sealed class Uniform(int location)
    {
        public int Location => location;

        /// <summary>The value last sent. Uniforms start as zero.</summary>
        public Vector4 Last;
    }
}
