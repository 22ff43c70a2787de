namespace Sevens.Engine;

/// <summary>Something asked of the outside world. Its answer comes in a later frame, or never when its owner is gone.</summary>
public sealed class Request
{
    public bool IsDone { get; internal set; }
    public int Status { get; internal set; }
    public string Body { get; internal set; } = "";
    public string? Error { get; internal set; }

    public void Abort() { }
}
