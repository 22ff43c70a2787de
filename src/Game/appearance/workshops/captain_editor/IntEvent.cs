namespace Sevens.Appearance;

/// <summary>A list of listeners that are told one number.</summary>
public sealed class IntEvent
{
    private Action<int>? listeners;

    public void AddListener(Action<int> listener) => listeners += listener;

    public void Invoke(int value) => listeners?.Invoke(value);
}
