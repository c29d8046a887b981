/*
 * Shows the attributes of a seal in up to four lines. setItemRender collects the values in
 * propertyDic, onUpdatePropertyValue can replace one, and setPropertyText then draws them, so it
 * has to be called last.
 */
namespace Client;

public sealed partial class AddEquipSealUI
{
    /// <summary>Four lines with what the seal gives at one level.</summary>
    public sealed class SealCon
    {
        const int MaxAttrGroupNum = 4;
        const string HurtBoss = "hurtBoss";

        public readonly Transform baseTran;
        public readonly Dictionary<string, int> propertyDic = [];
        readonly List<AttrGroup> attrGroupList = [];

        public SealCon(Transform root)
        {
            baseTran = root;
            // Lines missing from the layout are skipped, so there may be fewer than four.
            for (int i = 0; i < MaxAttrGroupNum; i++)
                if (root.Part("proety" + i) is { } line) attrGroupList.Add(new(line.Transform));
        }

        public void setItemRender(PropVo? seal)
        {
            // Without base attributes the values collected before stay.
            if (seal.Row()?.BaseProperty is not { } own) return;
            var level = EquipDataManager.SealLevel(seal);
            var gains = EquipDataManager.getInstance().getDate(level);
            propertyDic.Clear();
            foreach (var (name, value) in DataManager.getInstance().getVaildValue(own, false))
                propertyDic.Add(name, ConfigXml.Int(value) + gains.GetValueOrDefault(name));
            // Added after the others, so it takes the line behind them.
            if (level != null) propertyDic.Add(HurtBoss, level.hurtBoss);
        }

        public void onUpdatePropertyValue(string key, int value) => propertyDic[key] = value;

        /// <summary>Lines without a value show only when forced to; else the values are gains.</summary>
        public void setPropertyText(bool isForce)
        {
            int index = 0;
            // Attributes beyond the available lines are not shown.
            foreach (var (key, value) in propertyDic.Take(attrGroupList.Count))
            {
                var line = attrGroupList[index++];
                line.SetAttrActive(value > 0 || isForce);
                string sign = isForce ? "" : "+";
                // The value counts hundredths of a percent; integer division turns 250 into "2%".
                if (key == HurtBoss) line.SetAttrInfo(DataManager.getInstance().getPropName(key, true), $"{sign}{value / 100}%");
                else line.SetAttrInfo(key, sign + value);
            }
        }
    }
}
