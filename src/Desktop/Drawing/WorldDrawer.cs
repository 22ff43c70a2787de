/*
 * Draws a frame by collecting the running cameras, rendering those with a target texture first,
 * then those on screen into one shared buffer that is shown in the window and filtered there. Each
 * camera passes through CastShadows, which gathers its draw lists, uploads bones and fills the
 * shadow map, and then through DrawView, which draws from those lists. The lists and the shadow
 * map are shared and overwritten by the next camera, so the two steps must stay paired. DrawAside
 * takes a single camera the same way outside the frame.
 */
using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>
/// Renders the cameras. Pass order: shadows, sky, opaque meshes, crowd, transparent meshes, quads, weather. It never changes game
/// state.
/// </summary>
internal sealed unsafe class WorldDrawer
{
    private readonly GL gl;
    private readonly uint window; // its framebuffer
    private readonly DeviceMeshes meshes;
    private readonly SurfaceDrawer surfaces;
    private readonly CrowdDrawer crowds;
    private readonly FlatDrawer flats;
    private readonly Atmosphere atmosphere;
    private readonly FilterDrawer filters;
    private readonly SunMap sunMap;
    private readonly DrawTarget screen;
    private readonly Dictionary<(int, int), DrawTarget> targets = []; // MSAA buffers for render textures, by size
    /// <summary>
    /// A framebuffer without a picture of its own: DrawIntoTarget attaches the texture of the
    /// current target to it.
    /// </summary>
    private readonly uint pictureOfTarget;

    private readonly FrameBones bones = new();
    /// <summary>
    /// Refilled for each camera, and also used as scratch space by SeesNothing. It shares its bones
    /// with the casters, so one upload serves both lists.
    /// </summary>
    private readonly DrawList seen;
    private readonly DrawList casters;
    private readonly List<Camera> cameras = [];

    public WorldDrawer(GL gl, uint window)
    {
        this.gl = gl;
        this.window = window;
        Textures = new DeviceTextures(gl);
        meshes = new DeviceMeshes(gl);
        surfaces = new SurfaceDrawer(gl, Textures, meshes);
        crowds = new CrowdDrawer(gl, Textures, meshes);
        flats = new FlatDrawer(gl, Textures);
        atmosphere = new Atmosphere(gl);
        filters = new FilterDrawer(gl);
        sunMap = new SunMap(gl);
        screen = new DrawTarget(gl);
        pictureOfTarget = gl.GenFramebuffer();
        seen = new DrawList(bones);
        casters = new DrawList(bones);
    }

    public DeviceTextures Textures { get; }

    /// <summary>Renders all enabled cameras in order, over the backdrop canvases.</summary>
    public void Draw(Vector2 size, CanvasDrawer canvases)
    {
        var (width, height) = ((int)size.X, (int)size.Y);
        bones.Begin();
        Textures.BeginFrame();
        FindCameras();
        // Targets come first, so that cameras on screen can show this frame's pictures of them.
        foreach (var camera in cameras)
        {
            if (camera.Target != null)
                DrawIntoTarget(camera);
        }

        // A frame with only UI needs no MSAA and is drawn straight into the window.
        bool showsWorld = cameras.Exists(static camera => camera.Target == null);
        if (showsWorld)
            screen.Use(width, height);
        else
            gl.BindFramebuffer(FramebufferTarget.Framebuffer, window);
        gl.ClearColor(0, 0, 0, 1);
        gl.Clear(ClearBufferMask.ColorBufferBit);
        gl.Viewport(0, 0, (uint)width, (uint)height);
        canvases.DrawBehind(size);
        if (showsWorld)
            DrawWorld(size, width, height);

        // Cameras and filters may have narrowed the viewport to their own part, so the whole
        // window is restored for what is drawn next.
        gl.Viewport(0, 0, (uint)width, (uint)height);
    }

    /// <summary>Frees unused GPU textures and meshes, and the surface and weather shaders.</summary>
    public void FreeUnused()
    {
        Textures.Sweep();
        meshes.Sweep();

        // Each weather uses its own shader variants, and a software driver keeps megabytes for each.
        surfaces.FreeShaders();
        crowds.FreeShaders();
        atmosphere.FreeShaders();
    }

    private void DrawWorld(Vector2 size, int width, int height)
    {
        foreach (var camera in cameras)
        {
            if (camera.Target == null)
                DrawOnScreen(camera, width, height);
        }

        screen.Finish();
        screen.Show(window);
        // Filters wait until all cameras are drawn and resolved, because they read the finished
        // picture and draw over the window. Each gets the picture of all cameras, not just its own
        // camera's.
        foreach (var camera in cameras)
        {
            if (camera.Target == null && FilterOf(camera) is { } filter)
            {
                SetViewport(camera.Viewport, width, height);
                filters.Draw(filter, screen.Picture, camera.Viewport, size);
            }
        }
    }

    /// <summary>Renders one camera into its target texture now and reads the pixels back.</summary>
    public void DrawAside(Camera camera)
    {
        // The camera must have a target. This refills the shared lists and bones, so it must not
        // run between another camera's shadow and view passes.
        bones.Begin();
        DrawIntoTarget(camera);
        var target = camera.Target!;
        // Reads from the framebuffer that DrawIntoTarget leaves bound. Pixels needs four bytes per
        // pixel, so 256 by 128 takes 131072 bytes. The flipped rendering puts the top row first.
        fixed (byte* pixels = target.Pixels)
            gl.ReadPixels(0, 0, (uint)target.Width, (uint)target.Height, PixelFormat.Rgba, PixelType.UnsignedByte, pixels);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, window);
    }

    private void FindCameras()
    {
        cameras.Clear();
        foreach (var component in Game.Current.Objects.OfKind(typeof(Camera)))
        {
            var camera = (Camera)component;
            if (!camera.IsRunning || SeesNothing(camera))
                continue;
            // Insertion sort by Order. The strict comparison keeps cameras of equal order as they
            // were found: with 0 and 2 in the list, a 1 goes between them and another 2 goes to
            // the end.
            int to = cameras.Count;
            while (to > 0 && cameras[to - 1].Order > camera.Order)
                to--;
            cameras.Insert(to, camera);
        }
    }

    // The menu's own camera mostly sees nothing, and without a graphics card its empty picture costs more than the whole menu.
    private bool SeesNothing(Camera camera)
    {
        // Only an overlay on screen without a filter can be skipped. Other cameras change the
        // picture even with no objects in view, by clearing it, filling a target or filtering.
        if (!camera.IsOverlay || camera.Target != null || FilterOf(camera) != null)
            return false;
        seen.GatherFor(camera, new View(camera, camera.Transform.Drawn, camera.PictureSize));
        return seen.IsEmpty;
    }

    private static CameraFilter? FilterOf(Camera camera)
    {
        // The first running filter wins; further ones on the same object have no effect.
        foreach (var component in camera.Object.Components)
        {
            if (component is CameraFilter { IsRunning: true } filter)
                return filter;
        }

        return null;
    }

    private void DrawOnScreen(Camera camera, int width, int height)
    {
        var view = new View(camera, camera.Transform.Drawn, camera.PictureSize);
        var light = CastShadows(camera, view, view.ViewProjection);
        // The shadow pass has bound its own framebuffer and viewport, so both are set again here,
        // after it.
        screen.Use(width, height);
        SetViewport(camera.Viewport, width, height);
        DrawView(camera, light, up: 1);
    }

    // Rendered upside down, because our textures store the top row first and OpenGL the bottom row.
    private void DrawIntoTarget(Camera camera)
    {
        var target = camera.Target!;
        var view = new View(camera, camera.Transform.Drawn, camera.PictureSize);
        // Only the matrix for the screen is flipped; culling and the fit of the shadow map use the
        // plain view.
        var light = CastShadows(camera, view, view.ViewProjection * Matrix4x4.CreateScale(1, -1, 1));
        // Targets of equal size share one multisample buffer, since its content is only needed
        // until it is resolved below.
        if (!targets.TryGetValue((target.Width, target.Height), out var samples))
            targets[(target.Width, target.Height)] = samples = new DrawTarget(gl);
        samples.Use(target.Width, target.Height);
        SetViewport(new Rect(0, 0, 1, 1), target.Width, target.Height);
        // Mirroring y turns counterclockwise triangles clockwise. Without the swap, culling would
        // remove the front faces. It is undone right after, because cameras on screen rely on the
        // usual order.
        gl.FrontFace(FrontFaceDirection.CW);
        DrawView(camera, light, up: -1);
        gl.FrontFace(FrontFaceDirection.Ccw);

        uint picture = Textures.Find(target).Id;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, pictureOfTarget);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, picture, 0);
        samples.FinishInto(pictureOfTarget);
    }

    /// <summary>Renders the shadow map. It also builds the view's draw list, because both passes share one upload of skinning matrices.</summary>
    private Light CastShadows(Camera camera, in View view, in Matrix4x4 toScreen)
    {
        var surroundings = Surroundings.Current;
        var mood = surroundings?.Mood ?? Surroundings.Noon;
        var toSunMap = ShadowProjection.Fit(view, mood.Sun, sunMap.Side);
        var sun = new Frustum(toSunMap);
        // Both lists must be gathered before the upload, since their draws refer to places in the
        // shared bones. Casters are picked by the sun's frustum, not the camera's, so that an
        // object out of view can still throw its shadow into it.
        casters.GatherCasters(camera, sun);
        seen.GatherFor(camera, view);
        surfaces.SendBones(bones.All);

        // Stays on for DrawView, which does not enable it itself.
        gl.Enable(EnableCap.DepthTest);
        sunMap.Use();
        surfaces.DrawShadows(casters.Solid, toSunMap);
        foreach (var crowd in seen.Crowds)
            crowds.DrawShadows(crowd, toSunMap, sun);
        return new Light(view, toScreen, toSunMap, mood, surroundings);
    }

    /// <summary>
    /// Expects the framebuffer, viewport and scissor box to be set, and CastShadows to have run for
    /// this same camera.
    /// </summary>
    private void DrawView(Camera camera, in Light light, float up)
    {
        Clear(camera);
        if (camera.Background == null && !camera.IsOverlay)
            atmosphere.DrawSky(light, up);

        sunMap.Bind(Light.SunMapUnit);
        Textures.Bind(light.Surroundings?.GrassDetail, Light.GrassUnit);
        gl.Enable(EnableCap.Blend);
        // Alpha has its own factors so that coverage adds up: 0.5 over 0.5 gives 0.5 + 0.5 * 0.5 =
        // 0.75, where the color factors would give 0.5.
        gl.BlendFuncSeparate(BlendingFactor.SrcAlpha, BlendingFactor.OneMinusSrcAlpha, BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha);
        surfaces.DrawSolid(seen.Solid, light);
        foreach (var crowd in seen.Crowds)
            crowds.Draw(crowd, light);
        // Blended surfaces need the solid ones and the crowds already behind them.
        surfaces.DrawSeeThrough(seen.SeeThrough);
        flats.Draw(seen.Flat, light);
        if (camera.Target == null)
            atmosphere.DrawWeather(light);
    }

    // The scissor test limits clearing to the camera's viewport.
    private void Clear(Camera camera)
    {
        var color = camera.Background ?? Color.Black;
        gl.ClearColor(color.R, color.G, color.B, color.A);
        gl.Enable(EnableCap.ScissorTest);
        // Clearing depth obeys the depth mask, so a pass that turned it off would leave old depths
        // standing.
        gl.DepthMask(true);
        // An overlay keeps the colors of the cameras before it but drops their depths, so nothing
        // of theirs can hide it.
        gl.Clear(camera.IsOverlay ? ClearBufferMask.DepthBufferBit : ClearBufferMask.DepthBufferBit | ClearBufferMask.ColorBufferBit);
        gl.Disable(EnableCap.ScissorTest);
    }

    private void SetViewport(Rect part, int width, int height)
    {
        // Rounds the edges and takes the size as their difference, so that neighbors meet without
        // a gap or overlap. Two halves of a width of 101 share the edge 50.5, rounded to 50, and
        // become 50 and 51 pixels wide.
        int x = (int)MathF.Round(part.X * width), y = (int)MathF.Round(part.Y * height);
        uint across = (uint)(MathF.Round(part.Right * width) - x), up = (uint)(MathF.Round(part.Top * height) - y);
        gl.Viewport(x, y, across, up);
        // The scissor box is only stored here; it takes effect while Clear has the test on.
        gl.Scissor(x, y, across, up);
    }
}
