namespace Client;

/// <summary>A busy hour in town, to measure by: 25 armed players around the own one, under the windows that are always there.</summary>
public sealed class MarketScene : ModelScene
{
    const int Crowd = 25, Ranks = 5;

    public override void Open()
    {
        new HudScene().Open();
        if (Files == null) return;
        // Before the camera, which looks to the south-west, from nearby into the distance.
        for (int i = 0; i < Crowd; i++)
        {
            float ahead = i / Ranks * 3.2f - 2, aside = (i % Ranks - (Ranks - 1) / 2f) * (1.7f + i / Ranks * 0.5f) + i / Ranks % 2 * 0.6f;
            var at = new Vector3(88 - (ahead + aside) * 0.7071f, 0, 173 - (ahead - aside) * 0.7071f);
            if (!Physics.Ray(at with { Y = 60 }, -Vector3.UnitY, 100, Layers.Mask("Terrain"), out var hit)) continue;
            if (AddPerson(101 + i % 6, hit.Point, i * 77) is { } person) person.GetComponent<Animator>()!.Play(i % 3 == 0 ? "run" : "idle");
        }
    }
}
