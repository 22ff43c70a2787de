namespace Sevens.Engine;

/// <summary>
/// Holds what looks static but belongs to the running game, such as the one match manager.
/// A new game (<see cref="Game.Reset"/>) finds it as it was at the start.
/// </summary>
public sealed class GameSlot<T>(Func<T>? make = null)
{
    private Game? owner;
    private T value = default!;

    public T Value
    {
        get
        {
            if (owner != Game.Current)
            {
                owner = Game.Current;
                value = default!; // making it may ask for it again
                if (make != null)
                    value = make();
            }

            return value;
        }
        set
        {
            owner = Game.Current;
            this.value = value;
        }
    }
}
