namespace Sevens.Presentation;

/// <summary>Says what a text on a score screen is to show.</summary>
public class stadiumResult : Component
{
    public enum Team { home, away }

    public enum Type { name, points }

    public Team selectedTeam;
    public Type selectedType;
}
