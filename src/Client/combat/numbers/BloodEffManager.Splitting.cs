/*
 * Splits one attack result into a row of delayed numbers. ShowMultipleBlood makes an item for each
 * step and figure, fills it with a pooled copy of the result that the rules have divided, and
 * hands it to BasicFloatWordList. When an item times out, it sends its part through ShowHurtBlood
 * like a single hit. Clear then returns the copy to its pool and the item to spareItems.
 */
namespace Client;

// One hit of a skill that shows as several numbers, one after another.
public sealed partial class BloodEffManager
{
    readonly Stack<SplitBloodItem> spareItems = [];

    /// <summary>Fatal hits, and those without damage, show at once. The result stays the caller's.</summary>
    public void ShowMultipleBlood(List<SplitBloodVo>? steps, AttackVo attackVo, GameAvatar? hurtAvatar, int hitEffectId, bool isMainPlayer)
    {
        if (hurtAvatar == null || GameMain.enableLowConsumpt()) return;
        if (attackVo.dam == 0 || attackVo.damfatal != 0 || steps is not { Count: > 0 })
        {
            ShowHurtBlood(attackVo, hurtAvatar, hurtAvatar.getPos(), hurtAvatar.GetBoxColliderHeight(), hitEffectId, isMainPlayer);
            return;
        }
        var rules = Rules.showMultipleBloodConfig;
        rules.Check(attackVo);
        for (int i = 0; i < steps.Count; i++)
        {
            // A step worth less than one point shows nothing: 3 percent of 30 is 0.9 and is
            // skipped, 4 percent is 1.2 and goes on.
            if (attackVo.dam * (float)steps[i].percent / 100 < 1) continue;
            foreach (var figure in rules.multipleDamList)
            {
                var part = (AttackVo)GamePoolManager.getInstance().GetPoolObject(typeof(AttackVo));
                part.Clone(attackVo);
                rules.Divide(part, figure, steps[i].percent, i == 0);
                var item = spareItems.TryPop(out var spare) ? spare : new SplitBloodItem(this);
                item.Set(part, hurtAvatar, hitEffectId, isMainPlayer, steps[i].delayShowTime / 1000f);
                BasicFloatWordList.Add(item);
            }
        }
    }

    /// <summary>One part of a split hit. It owns its copy of the result.</summary>
    sealed class SplitBloodItem(BloodEffManager manager) : BasicFloatWordItem
    {
        AttackVo? attackVo;
        GameAvatar? hurter;
        Vector3 startPos;
        float addHeight;
        int hitEffect;
        bool isMainPlayer;

        /// <summary>
        /// The place is read now, not at time-out, so later numbers appear where the target stood
        /// when it was hit.
        /// </summary>
        public void Set(AttackVo part, GameAvatar hurt, int hitEffectId, bool ownPlayer, float delay)
        {
            (attackVo, hurter, startPos, addHeight, hitEffect, isMainPlayer) = (part, hurt, hurt.getPos(), hurt.GetBoxColliderHeight(), hitEffectId, ownPlayer);
            (startTime, delayShowTime) = (GameTime.Now, delay);
        }

        public override void onTimeOut()
        {
            try { manager.ShowHurtBlood(attackVo, hurter, startPos, addHeight, hitEffect, isMainPlayer); }
            finally { Clear(); }
        }

        /// <summary>
        /// Must run once for each Set: a second run would push the same item twice, and two parts
        /// would then share it.
        /// </summary>
        public override void Clear()
        {
            GamePoolManager.getInstance().RecycleObject(attackVo);
            (attackVo, hurter) = (null, null);
            manager.spareItems.Push(this);
        }
    }
}
