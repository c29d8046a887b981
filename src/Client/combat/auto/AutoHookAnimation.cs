/*
 * Runs an endless chain of tweens in which each one's completion starts the next: an image goes
 * up, comes down, and then the following image takes its turn. MaxImageNum has to be set before
 * OnCreated, which sizes the array by it.
 */
namespace Client;

/// <summary>Three images that hop one after the other.</summary>
public sealed class AutoHookAnimation : Component
{
    const float HopSeconds = 0.2f;
    const int Hopping = 3;

    public int MaxImageNum;
    public float MaxMoveY = 15;

    Image?[] imageArr = [];
    int glidexIndex;
    Tween? tween;

    public override void OnCreated()
    {
        imageArr = new Image?[MaxImageNum];
        for (int i = 0; i < MaxImageNum; i++) imageArr[i] = this.Part<Image>("Image" + i);
    }

    public override void OnFirstFrame()
    {
        glidexIndex = 0;
        startMoveUp();
    }

    void startMoveUp() => Move(MaxMoveY, onMoveUpComplete);
    void onMoveUpComplete() => Move(-MaxMoveY, onMoveDownComplete);

    void onMoveDownComplete()
    {
        // Goes 0, 1, 2 and back to 0, whatever MaxImageNum is.
        glidexIndex = (glidexIndex + 1) % Hopping;
        startMoveUp();
    }

    void Move(float by, Action done)
    {
        // Returning here ends the chain, as nothing else starts it again. With MaxImageNum 2 it
        // halts after Image1 has come down.
        if (glidexIndex >= imageArr.Length || imageArr[glidexIndex] is not { } image || !image.Alive()) return;
        tween = Tweens.LocalMoveY(image.Transform, image.Transform.LocalPosition.Y + by, HopSeconds).OnComplete(done);
    }

    public override void OnEnabled() => tween?.Resume();
    public override void OnDisabled() => tween?.Pause();
    public override void OnDestroyed() => tween?.Kill();
}
