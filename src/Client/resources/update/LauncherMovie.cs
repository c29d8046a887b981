/*
 * Adds a looping film to the camera object on the first frame, and stopPlayer removes both;
 * without that camera, neither does anything.
 */
namespace Client;

/// <summary>Plays the film behind the launcher on "MovieCamera".</summary>
public sealed class LauncherMovie : Component
{
    const string CameraName = "MovieCamera";

    public override void OnFirstFrame()
    {
        if (SceneObject.Find(CameraName) is not { } camera) return;
        var film = camera.AddComponent<Video>();
        // Keeps the film from starting before its source and camera are set.
        film.PlayOnAwake = false;
        film.Camera = camera.GetComponent<Camera>();
        film.Source = "iOS/movie/iostest.mp4";
        film.Loop = true;
        film.Frame = 100;
        film.Play();
    }

    public void stopPlayer()
    {
        if (SceneObject.Find(CameraName) is not { } camera) return;
        camera.GetComponent<Video>().OrNull()?.Stop();
        // The film goes with its camera object.
        Objects.Destroy(camera);
    }
}
