/*
 * Draws the bag list of a forge page, with one ForgeGemSelRenderItem for a piece. The item shows
 * icon and coloured name, and attributes where it has a line for them and the piece is no
 * equipment.
 */
namespace Client;

/// <summary>A bag of pieces on a forge page.</summary>
[LuaVisible]
public sealed class EquipGemRender : ModuleItemAdapter<ForgeGemSelRenderItem, PropVo>;

/// <summary>One piece there, with its name; what is no equipment shows its attributes too.</summary>
[LuaVisible]
public sealed class ForgeGemSelRenderItem : ModuleBaseItemRender<PropVo>
{
    EquipGem? equip;
    Text? propName;
    Vector3 orginPos;
    UIAttrGroup? uiAttrGroup;
    PropVo? selfProp;

    public override void init()
    {
        base.init();
        equip = this.Part<EquipGem>("item");
        propName = this.Part<Text>("name");
        if (propName.Alive()) orginPos = propName.Transform.LocalPosition;
        if (this.OptionalPart("proety") is { } line) uiAttrGroup = new(line.Transform, 10, "+", 0, 1);
    }

    public override void setData(PropVo? element)
    {
        // An equal piece isn't drawn again. Null always goes on, since it has to hide the cell.
        if (element != null && element.EqualPropVo(selfProp)) return;
        selfProp = element;
        base.setData(element);
        equip.OrNull()?.setData(element, ForgePieces.Listed);
        Owner.Active = element != null;
        propName.OrNull()?.Value = "";
        if (element == null || GameTblManager.getInstance().getPropBaseVo(element.propId) is not { } row)
        {
            uiAttrGroup?.setData(null);
            return;
        }
        uiAttrGroup?.setData(row.propType == ForgePieces.Equipment ? null : row.BaseProperty);
        if (!propName.Alive()) return;
        // Worked out from the position noted in init, not the current one, so a reused cell can
        // change between equipment at Y 0 and other things at their own height.
        propName.Transform.LocalPosition = orginPos with { Y = row.propType == ForgePieces.Equipment ? 0 : orginPos.Y };
        // Level 3 adds " +3" to the name, level 0 adds nothing.
        propName.Value = row.getNameWithQualityColor(false, element.addLevel > 0 ? $" +{element.addLevel}" : "", "");
    }
}
