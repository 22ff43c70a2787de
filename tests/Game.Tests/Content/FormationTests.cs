/*
 * Loads each of the four formation templates and checks its seven places against the rules for a
 * kick-off and a goal kick. A place's own position is the start; its children "atk" and "def" give
 * the attacking and defending positions.
 */
namespace Sevens.Tests.Content;

public class FormationTests
{
    private const float CentreCircle = 12;

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Seven_men_can_kick_off_and_wait_at_a_goal_kick(int formation)
    {
        Game.Reset();
        Football.Register();
        var root = Resources.Need<Template>($"Formation/formation{formation}").Clone();
        var starts = new List<Vector3>();
        for (int i = 0; i < root.Transform.ChildCount; i++)
        {
            var place = root.Transform.ChildAt(i);
            var start = place.Position;
            var attack = place.Object.Child("atk")!.Transform.Position;
            var defence = place.Object.Child("def")!.Transform.Position;

            Assert.True(start.X < 0 && defence.X < 0, $"Footballer {i} begins or defends in the other half.");
            Assert.True(start.Length() > CentreCircle, $"Footballer {i} stands in the centre circle.");
            // Place 0 is exempt and may stand in the penalty area.
            Assert.True(i == 0 || start.X > -47.5f, $"Footballer {i} stands in the penalty area.");
            // starts holds the earlier places alone, so each pair is measured once and no place
            // against itself.
            Assert.All(starts, other => Assert.True(Vector3.Distance(other, start) > 7, $"Footballer {i} stands too near to another."));
            if (i == 6)
                Assert.True(MathF.Abs(attack.X) < 47.5f, "The last one waits in a penalty area during goal kicks.");
            starts.Add(start);
        }

        Assert.Equal(7, starts.Count);
    }
}
