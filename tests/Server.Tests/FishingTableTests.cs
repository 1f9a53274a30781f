using Protocol;
using Server;

namespace Server.Tests;

public class FishingTableTests
{
    [Fact]
    public void EveryPathCrossesTheScreenFromOutsideToOutside()
    {
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            var path = SwimPath.Any(Species.Common[random.Next(Species.Common.Length)], random);
            bool InSight(float part) => path.At(part) is { x: > 0 and < 1136, y: > 0 and < 640 };
            Assert.False(InSight(0));
            Assert.False(InSight(1));
            Assert.Contains(Enumerable.Range(1, 19), step => InSight(step / 20f));
        }
    }
}
