/*
 * Runs one hero through an endless loop of running a circle, striking four times and changing
 * weapon. Open sets the stage, loads the hero and hands everything over to Life. There, strike is
 * the whole state: 0 means running, 1 to 4 the attack being played. OnFrame moves it on, and Take
 * puts it back to 0 with the next weapon.
 */
namespace Client;

/// <summary>Somebody walks in a circle, stops, strikes and takes the next weapon; each weapon brings its own movements.</summary>
public sealed class HeroScene : ModelScene
{
    public override void Open()
    {
        Stage(new(0, 1.6f, -3.6f), new(0, 0.95f, 0)).FieldOfView = 50;
        if (Add(Creatures + "character/101.prefab", new(0, 0, -0.8f)) is not { } hero) return;
        AddShadow(hero, 0.7f);
        hero.AddComponent<Life>();
    }

    sealed class Life : Component
    {
        const float Radius = 0.8f, Pace = 2.2f;
        static readonly (string Weapon, int Job)[] held = [("sword", 101), ("bow", 102), ("staff", 103), ("blades", 104)];

        List<SceneObject> weapons = [];
        Animator animator = null!;
        int now = -1, strike;
        float way;

        public override void OnFirstFrame()
        {
            animator = GetComponent<Animator>()!;
            Take();
        }

        /// <summary>
        /// Starts with now at -1, so the first call gives entry 0, the sword; after the blades the
        /// remainder leads back to it.
        /// </summary>
        void Take()
        {
            foreach (var weapon in weapons) Objects.Destroy(weapon);
            now = (now + 1) % held.Length;
            var (name, job) = held[now];
            weapons = Arm(Owner, name);
            // The movements of whoever usually holds it.
            if (Files!.Load<ObjectTemplate>($"{Creatures}character/{job}.prefab")?.Create() is { } owner)
            {
                animator.Graph = owner.GetComponent<Animator>()!.Graph;
                // This body was made only to lend its movement graph, so it goes before it can be
                // seen.
                Objects.DestroyNow(owner);
            }
            (way, strike) = (0, 0);
            animator.Play("run", 0, 0);
        }

        public override void OnFrame()
        {
            if (strike == 0)
            {
                way += Pace * GameTime.Delta;
                // Distance over radius is the angle in radians: a round is about 5.03 long and
                // takes some 2.3 seconds at this pace.
                float angle = way / Radius;
                Transform.Position = new(-MathF.Sin(angle) * Radius, 0, -MathF.Cos(angle) * Radius);
                Transform.Euler = new(0, angle * 180 / MathF.PI - 90, 0);
                if (angle < MathF.Tau) return;
                Transform.Euler = new(0, 205, 0);
            }
            else if (animator.Current().Time < 1) return;
            // After the round this gives 1 and plays attack1; after attack4 it gives 5, which ends
            // the series.
            if (++strike > 4) Take();
            else animator.Play("attack" + strike, 0, 0);
        }
    }
}
