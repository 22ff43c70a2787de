namespace Sevens.Presentation;

/// <summary>Marks a scoreboard text with the team and the value that it shows.</summary>
public class stadiumResult : Component
{
    public enum Team { home, away }

    public enum Type { name, points }

    public Team selectedTeam;
    public Type selectedType;
}
