namespace Sevens.Desktop;

/// <summary>Everything that a view and the mood of the day tell the shaders, so that all of them agree.</summary>
internal readonly struct Light(View view, Matrix4x4 toScreen, Matrix4x4 toSunMap, Mood mood, Surroundings? surroundings)
{
    public const int PictureUnit = 0, SunMapUnit = 1, GrassUnit = 2;

    private const float FurthestBlades = 50; // see the shader
    private const float OutlinePixels = 1;
    private const float HeightOfOnePixelOutlines = 720;

    public View View => view;
    public Matrix4x4 ToScreen => toScreen;
    public Mood Mood => mood;
    public Surroundings? Surroundings => surroundings;

    /// <summary>The nearest grass is near enough: it lies at the lower edge of the picture.</summary>
    public bool ShowsBlades
    {
        get
        {
            var down = Vector3.Normalize(view.Forward - view.Up * view.HalfHeight);
            return view.Eye.Y < -down.Y * FurthestBlades;
        }
    }

    /// <summary>They keep their share of taller pictures.</summary>
    public float Outline => OutlinePixels * Math.Max(1, view.Size.Y / HeightOfOnePixelOutlines);

    public void TellSurfaces(ShaderProgram program)
    {
        program.Use();
        TellFog(program);
        program.Set("pixel", 2 * view.HalfHeight / view.Size.Y);
        program.Set("toSunMap", toSunMap);
        program.Set("toSun", Vector3.Normalize(mood.Sun));
        program.Set("strength", mood.Strength);
        var shadow = ShaderValues.Global.GetColor("_ToonShaderShadowColor");
        program.Set("shade", mood.Shade * new Vector3(shadow.R, shadow.G, shadow.B));
        program.Set("lit", mood.Lit);
        program.Set("around", mood.Around);
        program.Set("skyLow", mood.SkyHorizon);
        program.Set("skyHigh", mood.SkyTop);
        if (surroundings?.Lamps is { Length: 4 } lamps)
            program.Set("lamps", lamps);
    }

    public void TellFog(ShaderProgram program)
    {
        program.Set("toScreen", toScreen);
        program.Set("eye", view.Eye);
        program.Set("fog", mood.Fog);
        program.Set("fogReach", new Vector3(mood.FogFrom, mood.FogTo, mood.MostFog));
    }
}
