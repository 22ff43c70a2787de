using Sevens.Desktop;
using Silk.NET.OpenGL;

Game.Reset();
using var window = new Window("Sevens", 1280, 720, offScreen: args.Contains("--off-screen"));
window.Graphics.ClearColor(0.1f, 0.5f, 0.9f, 1);
window.Graphics.Clear(ClearBufferMask.ColorBufferBit);
window.Present();
