namespace Sevens.Engine;

/// <summary>A static value scoped to the running game, such as a singleton. <see cref="Game.Reset"/> returns it to its initial value.</summary>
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
                value = default!; // the factory may read Value again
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
