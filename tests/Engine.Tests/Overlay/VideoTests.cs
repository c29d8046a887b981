/*
 * Checks that a video plays numbered pictures from the folder named like its film file, telling of
 * start, loop and end on the way.
 */
namespace Engine.Tests;

public class VideoTests : EngineTest
{
    [Fact]
    public void A_film_stands_for_the_pictures_beside_it()
    {
        string folder = Path.Combine(Storage.StreamingPath, "movie/start");
        Directory.CreateDirectory(folder);
        for (int i = 0; i < 5; i++) File.WriteAllBytes(Path.Combine(folder, $"{i}.png"), new Texture(2, 2).EncodePng());
        List<string> told = [];
        var video = new SceneObject("Video").AddComponent<Video>();
        video.Started += _ => told.Add("start");
        video.Looped += v => told.Add($"loop {v.Frame}");
        video.Finished += _ => told.Add("end");
        (video.Source, video.FrameRate, video.LoopFrom, video.Loop) = (Storage.StreamingPath + "/movie/start.mp4", 10, 2, true);
        // No film file is written, so the five pictures are what plays.
        Assert.Equal(5, video.Frames.Count);
        video.Play();
        // Five pictures at 10 a second end after about half a second; play then resumes at
        // LoopFrom, picture 2, not at 0.
        Steps(8, 0.1f);
        Assert.Equal(["start", "loop 2"], told);
        video.Loop = false;
        Steps(5, 0.1f);
        Assert.Equal(["start", "loop 2", "end"], told);
        Assert.False(video.Playing);
        // A source that leads out of the folder gives an empty list, not the former pictures.
        video.Source = "../../secret.png";
        Assert.Empty(video.Frames);
    }
}
