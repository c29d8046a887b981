namespace Client;

/// <summary>A manager that the frame loop ticks.</summary>
public interface IUpdate
{
    void Update();

    /// <summary>Seconds between two ticks; 0 for every frame.</summary>
    float GetSpace();
}
