namespace Dunnick.UI;

/// <summary>The players of the ranking have no profiles: their numbers choose a face and a ring for each, always the same.</summary>
static class RankedFaces
{
    const int FirstAvatar = 1001, Avatars = 16, FirstFrame = 2001, Frames = 8;

    extension(FakeRank player)
    {
        public int Avatar => FirstAvatar + player.id * 5 % Avatars;
        public int Frame => FirstFrame + player.id * 3 % Frames;
    }
}
