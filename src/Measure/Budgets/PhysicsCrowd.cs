namespace Sevens.Measure.Budgets;

/// <summary>Like <see cref="PhysicsStep"/>, but with all footballers crowded around the ball.</summary>
public sealed class PhysicsCrowd : PhysicsStep
{
    public override string Name => "physics step in a crowd";
    public override string Limit => "40";
    protected override bool Crowd => true;
}
