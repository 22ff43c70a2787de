namespace Sevens.Desktop;

/// <summary>The camera, lighting and fog uniforms of one view, shared by all shaders.</summary>
internal readonly struct Light(View view, Matrix4x4 toScreen, Matrix4x4 toSunMap, Mood mood, Surroundings? surroundings)
{
    public const int PictureUnit = 0, SunMapUnit = 1, GrassUnit = 2;

    private const float FurthestBlades = 50; // metres; must match the grass detail fade in surface.frag.glsl
    private const float OutlinePixels = 1;
    private const float HeightOfOnePixelOutlines = 720;

    public View View => view;
    public Mood Mood => mood;
    public Surroundings? Surroundings => surroundings;

    /// <summary>Whether the nearest visible ground, at the bottom edge of the view, is close enough for grass detail.</summary>
    public bool ShowsBlades
    {
        get
        {
            var down = Vector3.Normalize(view.Forward - view.Up * view.HalfHeight);
            return view.Eye.Y < -down.Y * FurthestBlades;
        }
    }

    /// <summary>Outline width in pixels; scales with the view's height above 720.</summary>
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
