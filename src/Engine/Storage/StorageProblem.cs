namespace Sevens.Engine;

/// <summary>What has gone wrong with the player's files in this run.</summary>
[Flags]
public enum StorageProblem
{
    None = 0,
    CannotRead = 1,
    CannotWrite = 2,
}
