namespace Client;

/// <summary>What a running effect shows.</summary>
public interface IMagicEffect
{
    void Update();
    /// <summary>The shape has reached its target.</summary>
    bool isFinished();
    /// <summary>Gives every object back.</summary>
    void Destroy();
}
