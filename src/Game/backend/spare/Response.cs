namespace Sevens.Backend;

/// <summary>Holds a web service's status code and result text.</summary>
public sealed class Response : Component
{
    public string code = "";
    public string result = "";
}
