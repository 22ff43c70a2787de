namespace Sevens.Competitions;

/// <summary>A league season: who plays whom, results, the table.</summary>
public class LigueManager : Component;
