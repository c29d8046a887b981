/*
 * Holds the own player's attributes, money and ranks, and the numbers by which single attributes
 * are refreshed. A full record is filled by unserialize, which runs Fields over the wire data in a
 * fixed order. Single values come later through setPropertyByType, which turns a PropertyType
 * number into a field. The elemental values are not among those Fields reads, so copyEleProety
 * carries them from the old record to the new one when a full update arrives. The total in gold is
 * derived from two other fields and is kept right by onSetUserGold.
 */
namespace Client;

/// <summary>The attributes that the server refreshes one by one.</summary>
public enum PropertyType
{
    /// <summary>
    /// These numbers arrive as plain integers and are cast to this enum in setPropertyByType, so
    /// they have to stay equal to what the server sends. The gaps are numbers that have no field
    /// here. Renaming a member is harmless to the protocol; renumbering one is not.
    /// </summary>
    PropertyType_HP = 1, PropertyType_MaxHP = 2, PropertyType_pDamage = 5, PropertyType_pDefence = 7, PropertyType_Dodge = 10,
    PropertyType_Bang = 11, PropertyType_Tough = 12, PropertyType_Speed = 13, PropertyType_Puncture = 17,
    PropertyType_holystrike_rank = 22, PropertyType_Disbang = 23, PropertyType_through = 25, PropertyType_defencevar = 26,
    PropertyType_disbanPersent = 29, PropertyType_holystrikeDishurt_rank = 31, PropertyType_tensecrecvhp = 33,
    PropertyType_VAL_elem5_dam = 57, PropertyType_VAL_elem5_def = 58, PropertyType_Atthurt_rank = 115,
    PropertyType_Dishurt_rank = 116, PropertyType_Banghurt_rank = 124, PropertyType_disbanghurt_rank = 128,
    /// <summary>
    /// From 201 on the numbers are elemental. 201 to 207 belong to no single element; then wind has
    /// 208 to 221, thunder 222 to 235 and fire 236 to 249. Each element lists its 14 values in the
    /// same order, so thunder is wind plus 14 and fire is wind plus 28: flex is 215, 229 and 243.
    /// </summary>
    PK_VAL_ele_atthurt = 201, PK_VAL_ele_dishurt = 202, PK_VAL_ele_holystrik_rank = 203, PK_VAL_ele_disholystrik_rank = 204,
    PK_VAL_ele_holybang_atthurt = 205, PK_VAL_ele_holybang_dishurt = 206, PK_VAL_ele_barrier = 207, PK_VAL_ele_wind_dmg = 208,
    PK_VAL_ele_wind_def = 209, PK_VAL_ele_wind_dmgDeepen_rank = 210, PK_VAL_ele_wind_dishurt_rank = 211,
    PK_VAL_ele_wind_bang_rank = 212, PK_VAL_ele_wind_disbang_rank = 213, PK_VAL_ele_wind_bang = 214, PK_VAL_ele_wind_flex = 215,
    PK_VAL_ele_wind_banghurt = 216, PK_VAL_ele_wind_disbanghurt = 217, PK_VAL_ele_wind_holystrike_rank = 218,
    PK_VAL_ele_wind_disholystrikeodd_rank = 219, PK_VAL_ele_wind_holybang_atthurt = 220, PK_VAL_ele_wind_holybang_dishurt = 221,
    PK_VAL_ele_thunder_dmg = 222, PK_VAL_ele_thunder_def = 223, PK_VAL_ele_thunder_dmgDeepen_rank = 224,
    PK_VAL_ele_thunder_dishurt = 225, PK_VAL_ele_thunder_bang_rank = 226, PK_VAL_ele_thunder_disbang_rank = 227,
    PK_VAL_ele_thunder_bang = 228, PK_VAL_ele_thunder_flex = 229, PK_VAL_ele_thunder_banghurt = 230,
    PK_VAL_ele_thunder_disbanghurt = 231, PK_VAL_ele_thunder_holystrike_rank = 232, PK_VAL_ele_thunder_disholystrike_rank = 233,
    PK_VAL_ele_thunder_holybang_atthurt = 234, PK_VAL_ele_thunder_holybang_dishurt = 235, PK_VAL_ele_fire_dmg = 236,
    PK_VAL_ele_fire_def = 237, PK_VAL_ele_fire_dmgDeepen_rank = 238, PK_VAL_ele_fire_dishurt = 239, PK_VAL_ele_fire_bang_rank = 240,
    PK_VAL_ele_fire_disbang_rank = 241, PK_VAL_ele_fire_bang = 242, PK_VAL_ele_fire_flex = 243, PK_VAL_ele_fire_banghurt = 244,
    PK_VAL_ele_fire_disbanghurt = 245, PK_VAL_ele_fire_holystrike_rank = 246, PK_VAL_ele_fire_disholystrike_rank = 247,
    PK_VAL_ele_fire_holybang_atthurt = 248, PK_VAL_ele_fire_holybang_dishurt = 249,
}

/// <summary>The own player's main data.</summary>
[LuaVisible]
public sealed class t_MainUserData : IVariableVo, IWireRecord
{
    /// <summary>
    /// The declared types from here to xxlScore are part of the message layout, because Fields
    /// passes each field by reference to the wire reader. Changing a type changes what is read, and
    /// with it the position of what follows.
    /// </summary>
    public ulong tempID;
    public ushort level;
    /// <summary>
    /// Life is 64 bits wide, unlike the other attributes that setPropertyByType sets, which is why
    /// those two are stored without a cast there.
    /// </summary>
    public ulong hp, maxhp;
    /// <summary>
    /// onMyrolePrepertyChange compares damage, pdefence, puncture, bang and flex, together with
    /// maxhp, to show floating numbers. The fields ending in _rank change without one.
    /// </summary>
    public uint resumehp, mp, maxmp, resumemp, damage, pdefence, puncture, bang, flex, atthurt_rank, dishurt_rank;
    public uint bang_rank, bangResist_rank, bangAtthurt_rank, bangDishurt_rank, holystrike_rank, holystrikeDishurt_rank;
    public uint defencevar_rank, defencevar_puncture_rank, dodge_rank;
    public ushort moveSpeed;
    public uint fiveDamage, fiveDefence, pvpDishurt_rank;
    public ulong exp, nextexp, maxaccexp;
    public uint paymentValue;
    public byte country, allianceID, alliancePos, allianceFlag, pkmode;
    /// <summary>
    /// diamond and activityGold are the two parts of gold. Change them through onSetUserGold;
    /// writing one directly leaves the total stale.
    /// </summary>
    public uint diamond, activityGold, salary, bindMoney, money, bitmask;
    public ushort priv;
    public uint totalOnLineTime;
    public byte vipLevel;
    public uint vipExp, vipEndTime, ptVip;
    /// <summary>
    /// Both are held as int, but they are read differently: platId goes through w.Num and nobility
    /// through w.U8.
    /// </summary>
    public int platId, nobility;
    public uint intimacy, honorValue, totalGold, xianhun, wuhun, xingli, jumpdef, xunbaoScore;
    public ulong fightTeamId;
    public byte imperialCityOfficialId, reincarnationeLevel, reincarnationePos;
    public uint hiddenXuantie, allianceFeat, miasma, runeJingHua, runeJingPo, runeJinChip, bossScore, fightSoul;
    public uint elementSoulScore, eleNobility, xxlScore;
    /// <summary>All gold: diamonds and what activities gave.</summary>
    public uint gold;

    /// <summary>
    /// These fields are missing from Fields, so a record fresh from the wire has them at 0 until
    /// copyEleProety or setPropertyByType fills them. A new elemental value needs a field here, a
    /// number in PropertyType, a case in setPropertyByType and a line in copyEleProety; without
    /// that last line it would fall back to 0 at the next full update.
    /// </summary>
    public uint ele_atthurt, ele_dishurt, ele_holystrik_rank, ele_disholystrik_rank, ele_holybang_atthurt;
    public uint ele_holybang_dishurt, ele_barrier, ele_wind_dmg, ele_wind_def, ele_wind_dmgDeepen_rank;
    public uint ele_wind_dishurt_rank, ele_wind_bang_rank, ele_wind_disbang_rank, ele_wind_bang, ele_wind_flex;
    public uint ele_wind_banghurt, ele_wind_disbanghurt, ele_wind_holystrike_rank, ele_wind_disholystrikeodd_rank;
    public uint ele_wind_holybang_atthurt, ele_wind_holybang_dishurt, ele_thunder_dmg, ele_thunder_def;
    public uint ele_thunder_dmgDeepen_rank, ele_thunder_dishurt, ele_thunder_bang_rank, ele_thunder_disbang_rank;
    public uint ele_thunder_bang, ele_thunder_flex, ele_thunder_banghurt, ele_thunder_disbanghurt;
    public uint ele_thunder_holystrike_rank, ele_thunder_disholystrike_rank, ele_thunder_holybang_atthurt;
    public uint ele_thunder_holybang_dishurt, ele_fire_dmg, ele_fire_def, ele_fire_dmgDeepen_rank, ele_fire_dishurt;
    public uint ele_fire_bang_rank, ele_fire_disbang_rank, ele_fire_bang, ele_fire_flex, ele_fire_banghurt;
    public uint ele_fire_disbanghurt, ele_fire_holystrike_rank, ele_fire_disholystrike_rank, ele_fire_holybang_atthurt;
    public uint ele_fire_holybang_dishurt;

    /// <summary>
    /// The only reference among the data; the rest are numbers. That is why clone treats it
    /// separately and why it has its own disposal.
    /// </summary>
    public object? expandData { get; set; }

    /// <summary>
    /// Wraps the buffer in a reader and leaves the order of the values to Fields.
    /// </summary>
    public void unserialize(BytesBuffer buffer) => Fields(Wire.Read(buffer));

    /// <summary>
    /// The order of these calls is the layout of the message. Nothing in it names a field, so a
    /// call that is moved, added or left out shifts the values after it into the wrong fields
    /// without any error at that place. The order follows the declarations above, from tempID to
    /// xxlScore.
    /// </summary>
    public void Fields(Wire w)
    {
        w.Num(ref tempID); w.Num(ref level); w.Num(ref hp); w.Num(ref maxhp); w.Num(ref resumehp); w.Num(ref mp); w.Num(ref maxmp);
        w.Num(ref resumemp); w.Num(ref damage); w.Num(ref pdefence); w.Num(ref puncture); w.Num(ref bang); w.Num(ref flex);
        w.Num(ref atthurt_rank); w.Num(ref dishurt_rank); w.Num(ref bang_rank); w.Num(ref bangResist_rank);
        w.Num(ref bangAtthurt_rank); w.Num(ref bangDishurt_rank); w.Num(ref holystrike_rank); w.Num(ref holystrikeDishurt_rank);
        w.Num(ref defencevar_rank); w.Num(ref defencevar_puncture_rank); w.Num(ref dodge_rank); w.Num(ref moveSpeed);
        w.Num(ref fiveDamage); w.Num(ref fiveDefence); w.Num(ref pvpDishurt_rank); w.Num(ref exp); w.Num(ref nextexp);
        w.Num(ref maxaccexp); w.Num(ref paymentValue); w.Num(ref country); w.Num(ref allianceID); w.Num(ref alliancePos);
        w.Num(ref allianceFlag); w.Num(ref pkmode); w.Num(ref diamond); w.Num(ref activityGold); w.Num(ref salary);
        w.Num(ref bindMoney); w.Num(ref money); w.Num(ref bitmask); w.Num(ref priv); w.Num(ref totalOnLineTime);
        // nobility is the one value here that doesn't go through w.Num: its field is an int, but
        // the message carries it in the narrower form that w.U8 reads.
        w.Num(ref vipLevel); w.Num(ref vipExp); w.Num(ref vipEndTime); w.Num(ref ptVip); w.Num(ref platId); w.U8(ref nobility);
        w.Num(ref intimacy); w.Num(ref honorValue); w.Num(ref totalGold); w.Num(ref xianhun); w.Num(ref wuhun); w.Num(ref xingli);
        w.Num(ref jumpdef); w.Num(ref xunbaoScore); w.Num(ref fightTeamId); w.Num(ref imperialCityOfficialId);
        w.Num(ref reincarnationeLevel); w.Num(ref reincarnationePos); w.Num(ref hiddenXuantie); w.Num(ref allianceFeat);
        w.Num(ref miasma); w.Num(ref runeJingHua); w.Num(ref runeJingPo); w.Num(ref runeJinChip); w.Num(ref bossScore);
        w.Num(ref fightSoul); w.Num(ref elementSoulScore); w.Num(ref eleNobility); w.Num(ref xxlScore);
        // The total is not in the message, so it is worked out here. It has to follow the reading
        // of both parts, and it comes before ScriptTail so that the record handed over there
        // already has its gold.
        onSetUserGold(diamond, activityGold);
        // Has to stay last: it continues on the same wire after the fixed values and gets the
        // whole record.
        w.ScriptTail(this);
    }

    /// <summary>
    /// The one place that computes gold, used both by Fields and by the gold refresh in
    /// updateUserGold. With 300 diamonds and 50 from activities gold becomes 350. RenameWindow
    /// compares that total with the price of a card.
    /// </summary>
    public void onSetUserGold(uint diamond, uint activityGold)
    {
        // The parameters hide the fields of the same name, so "this" is needed here; the sum below
        // uses the parameters.
        this.diamond = diamond;
        this.activityGold = activityGold;
        gold = diamond + activityGold;
    }

    /// <summary>Numbers without an attribute change nothing.</summary>
    public void setPropertyByType(int type, ulong value)
    {
        // The cast doesn't check that the number is a member: 3, for instance, becomes an unnamed
        // value that matches no case and passes through without an exception. No event is told
        // from here either; callers such as onPropsUserCmd do that after their whole list.
        switch ((PropertyType)type)
        {
            // hp and maxhp are set independently. Neither is limited by the other, so the order in
            // which a message lists them doesn't matter.
            case PropertyType.PropertyType_HP: hp = value; break;
            case PropertyType.PropertyType_MaxHP: maxhp = value; break;
            // Values arrive as 64 bits and most fields hold 32, so from here on they are narrowed
            // and have to fit a uint to be kept whole.
            case PropertyType.PropertyType_pDamage: damage = (uint)value; break;
            case PropertyType.PropertyType_pDefence: pdefence = (uint)value; break;
            case PropertyType.PropertyType_Dodge: dodge_rank = (uint)value; break;
            case PropertyType.PropertyType_Bang: bang = (uint)value; break;
            // The attribute called Tough is the flex field, the one shown with the letter 'b' when
            // it rises.
            case PropertyType.PropertyType_Tough: flex = (uint)value; break;
            // The narrowest field in this switch: 16 bits, so a speed has to be at most 65535 to
            // be kept whole.
            case PropertyType.PropertyType_Speed: moveSpeed = (ushort)value; break;
            case PropertyType.PropertyType_Puncture: puncture = (uint)value; break;
            case PropertyType.PropertyType_holystrike_rank: holystrike_rank = (uint)value; break;
            // Member and field names differ in several cases from here on, so follow the
            // assignment and not the name. This one fills bangResist_rank.
            case PropertyType.PropertyType_Disbang: bangResist_rank = (uint)value; break;
            // Easy to swap with the next case: number 25, through, fills defencevar_rank, while
            // number 26, defencevar, fills defencevar_puncture_rank.
            case PropertyType.PropertyType_through: defencevar_rank = (uint)value; break;
            case PropertyType.PropertyType_defencevar: defencevar_puncture_rank = (uint)value; break;
            case PropertyType.PropertyType_disbanPersent: bang_rank = (uint)value; break;
            case PropertyType.PropertyType_holystrikeDishurt_rank: holystrikeDishurt_rank = (uint)value; break;
            // Sets the same field that a full record fills as resumehp.
            case PropertyType.PropertyType_tensecrecvhp: resumehp = (uint)value; break;
            // The two elem5 numbers belong to fiveDamage and fiveDefence. Those are read by Fields
            // like the basic attributes and are not part of what copyEleProety carries over.
            case PropertyType.PropertyType_VAL_elem5_dam: fiveDamage = (uint)value; break;
            case PropertyType.PropertyType_VAL_elem5_def: fiveDefence = (uint)value; break;
            case PropertyType.PropertyType_Atthurt_rank: atthurt_rank = (uint)value; break;
            case PropertyType.PropertyType_Dishurt_rank: dishurt_rank = (uint)value; break;
            // Banghurt goes to bangAtthurt_rank and disbanghurt, in the next case, to
            // bangDishurt_rank: the first is the dealing side, the second the receiving side by
            // the names of the fields.
            case PropertyType.PropertyType_Banghurt_rank: bangAtthurt_rank = (uint)value; break;
            case PropertyType.PropertyType_disbanghurt_rank: bangDishurt_rank = (uint)value; break;
            // From here on member and field share a name, apart from the prefix PK_VAL_.
            // onPropsEleUserCmd sends its values through the player and compares the record before
            // and after to show the rises.
            case PropertyType.PK_VAL_ele_atthurt: ele_atthurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_dishurt: ele_dishurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_holystrik_rank: ele_holystrik_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_disholystrik_rank: ele_disholystrik_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_holybang_atthurt: ele_holybang_atthurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_holybang_dishurt: ele_holybang_dishurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_barrier: ele_barrier = (uint)value; break;
            // Wind begins here with 14 cases; thunder and fire repeat them in the same order. Of
            // each element, dmg, def, bang and flex also get a floating number in
            // onMyRoleElePrepertyChange.
            case PropertyType.PK_VAL_ele_wind_dmg: ele_wind_dmg = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_def: ele_wind_def = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_dmgDeepen_rank: ele_wind_dmgDeepen_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_dishurt_rank: ele_wind_dishurt_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_bang_rank: ele_wind_bang_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_disbang_rank: ele_wind_disbang_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_bang: ele_wind_bang = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_flex: ele_wind_flex = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_banghurt: ele_wind_banghurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_disbanghurt: ele_wind_disbanghurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_holystrike_rank: ele_wind_holystrike_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_disholystrikeodd_rank: ele_wind_disholystrikeodd_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_holybang_atthurt: ele_wind_holybang_atthurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_wind_holybang_dishurt: ele_wind_holybang_dishurt = (uint)value; break;
            // Thunder, numbers 222 to 235.
            case PropertyType.PK_VAL_ele_thunder_dmg: ele_thunder_dmg = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_def: ele_thunder_def = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_dmgDeepen_rank: ele_thunder_dmgDeepen_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_dishurt: ele_thunder_dishurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_bang_rank: ele_thunder_bang_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_disbang_rank: ele_thunder_disbang_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_bang: ele_thunder_bang = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_flex: ele_thunder_flex = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_banghurt: ele_thunder_banghurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_disbanghurt: ele_thunder_disbanghurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_holystrike_rank: ele_thunder_holystrike_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_disholystrike_rank: ele_thunder_disholystrike_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_holybang_atthurt: ele_thunder_holybang_atthurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_thunder_holybang_dishurt: ele_thunder_holybang_dishurt = (uint)value; break;
            // Fire, numbers 236 to 249.
            case PropertyType.PK_VAL_ele_fire_dmg: ele_fire_dmg = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_def: ele_fire_def = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_dmgDeepen_rank: ele_fire_dmgDeepen_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_dishurt: ele_fire_dishurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_bang_rank: ele_fire_bang_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_disbang_rank: ele_fire_disbang_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_bang: ele_fire_bang = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_flex: ele_fire_flex = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_banghurt: ele_fire_banghurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_disbanghurt: ele_fire_disbanghurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_holystrike_rank: ele_fire_holystrike_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_disholystrike_rank: ele_fire_disholystrike_rank = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_holybang_atthurt: ele_fire_holybang_atthurt = (uint)value; break;
            case PropertyType.PK_VAL_ele_fire_holybang_dishurt: ele_fire_holybang_dishurt = (uint)value; break;
        }
    }

    /// <summary>
    /// Gives a snapshot for comparing before and after, as onPropsEleUserCmd does. A memberwise
    /// copy is enough, since the fields are numbers: later changes to one record don't reach the
    /// other.
    /// </summary>
    public t_MainUserData clone()
    {
        var copy = (t_MainUserData)MemberwiseClone();
        // The memberwise copy would share this object with the source. Dropping it leaves the
        // source as its only holder of the two, so calling DisposeExpandData on the copy can't
        // release what the source still uses.
        copy.expandData = null;
        return copy;
    }

    /// <summary>
    /// Copies from this record into target, so it is called on the old record with the new one as
    /// the argument. It has to run before the new record replaces the old. Values are overwritten
    /// without a test, zeros included, and the basic attributes, money and ranks of target stay as
    /// they were read.
    /// </summary>
    public void copyEleProety(t_MainUserData target)
    {
        // Seven values that belong to no single element, then 14 for each of the three: 49 lines
        // for the 49 numbers from 201 to 249. Comparing the counts is a quick way to notice a
        // field that was forgotten.
        target.ele_atthurt = ele_atthurt;
        target.ele_dishurt = ele_dishurt;
        target.ele_holystrik_rank = ele_holystrik_rank;
        target.ele_disholystrik_rank = ele_disholystrik_rank;
        target.ele_holybang_atthurt = ele_holybang_atthurt;
        target.ele_holybang_dishurt = ele_holybang_dishurt;
        target.ele_barrier = ele_barrier;
        target.ele_wind_dmg = ele_wind_dmg;
        target.ele_wind_def = ele_wind_def;
        target.ele_wind_dmgDeepen_rank = ele_wind_dmgDeepen_rank;
        target.ele_wind_dishurt_rank = ele_wind_dishurt_rank;
        target.ele_wind_bang_rank = ele_wind_bang_rank;
        target.ele_wind_disbang_rank = ele_wind_disbang_rank;
        target.ele_wind_bang = ele_wind_bang;
        target.ele_wind_flex = ele_wind_flex;
        target.ele_wind_banghurt = ele_wind_banghurt;
        target.ele_wind_disbanghurt = ele_wind_disbanghurt;
        target.ele_wind_holystrike_rank = ele_wind_holystrike_rank;
        target.ele_wind_disholystrikeodd_rank = ele_wind_disholystrikeodd_rank;
        target.ele_wind_holybang_atthurt = ele_wind_holybang_atthurt;
        target.ele_wind_holybang_dishurt = ele_wind_holybang_dishurt;
        target.ele_thunder_dmg = ele_thunder_dmg;
        target.ele_thunder_def = ele_thunder_def;
        target.ele_thunder_dmgDeepen_rank = ele_thunder_dmgDeepen_rank;
        target.ele_thunder_dishurt = ele_thunder_dishurt;
        target.ele_thunder_bang_rank = ele_thunder_bang_rank;
        target.ele_thunder_disbang_rank = ele_thunder_disbang_rank;
        target.ele_thunder_bang = ele_thunder_bang;
        target.ele_thunder_flex = ele_thunder_flex;
        target.ele_thunder_banghurt = ele_thunder_banghurt;
        target.ele_thunder_disbanghurt = ele_thunder_disbanghurt;
        target.ele_thunder_holystrike_rank = ele_thunder_holystrike_rank;
        target.ele_thunder_disholystrike_rank = ele_thunder_disholystrike_rank;
        target.ele_thunder_holybang_atthurt = ele_thunder_holybang_atthurt;
        target.ele_thunder_holybang_dishurt = ele_thunder_holybang_dishurt;
        target.ele_fire_dmg = ele_fire_dmg;
        target.ele_fire_def = ele_fire_def;
        target.ele_fire_dmgDeepen_rank = ele_fire_dmgDeepen_rank;
        target.ele_fire_dishurt = ele_fire_dishurt;
        target.ele_fire_bang_rank = ele_fire_bang_rank;
        target.ele_fire_disbang_rank = ele_fire_disbang_rank;
        target.ele_fire_bang = ele_fire_bang;
        target.ele_fire_flex = ele_fire_flex;
        target.ele_fire_banghurt = ele_fire_banghurt;
        target.ele_fire_disbanghurt = ele_fire_disbanghurt;
        target.ele_fire_holystrike_rank = ele_fire_holystrike_rank;
        target.ele_fire_disholystrike_rank = ele_fire_disholystrike_rank;
        target.ele_fire_holybang_atthurt = ele_fire_holybang_atthurt;
        target.ele_fire_holybang_dishurt = ele_fire_holybang_dishurt;
    }

    /// <summary>
    /// Hands the attached object to DataManager and then forgets it, so the record doesn't keep
    /// pointing to something already disposed of. The attributes themselves stay readable
    /// afterwards.
    /// </summary>
    public void DisposeExpandData()
    {
        DataManager.getInstance().DisposeExpandData(expandData);
        expandData = null;
    }
}
