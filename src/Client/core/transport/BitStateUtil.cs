/*
 * Wraps one int as a flag set, where Mask turns a bit number into a single-bit value that the set,
 * clear and test methods share. As a struct it is copied on assignment, so a change to a copy
 * leaves the source as it was.
 */
namespace Client;

/// <summary>A set of 32 flags. A bit number addresses the bit of its low five bits: 33 is bit 1, -1 is bit 31.</summary>
[LuaVisible]
public struct BitStateUtil
{
    public const int MAXBIT = 32;

    public int _state;

    public void setState(bool add, int bit) => SetBitState(ref _state, add, bit);
    public void addState(int bit) => _state |= Mask(bit);
    public void clearState(int bit) => _state &= ~Mask(bit);
    public void clearAllState() => _state = 0;

    public readonly bool isUse() => _state != 0;
    public readonly bool isBitUse(int bit) => (_state & Mask(bit)) != 0;
    public readonly bool isOnlyBitUse(int bit) => _state == Mask(bit);
    public readonly bool isSame(int value) => _state == value;
    public readonly int getStateValue() => _state;

    public void setStateValue(int value) => _state = value;
    public void setData(int value) => _state = value;

    /// <summary>
    /// The byte read leaves bits 8 to 31 clear. The short below is signed, so 0x8000 is stored as
    /// 0xFFFF8000.
    /// </summary>
    public void readByteBytes(BytesBuffer buffer) => _state = buffer.readByte();
    public void readWORDBytes(BytesBuffer buffer) => _state = buffer.readShort();
    public void readDWORDBytes(BytesBuffer buffer) => _state = buffer.readInt32();

    /// <summary>
    /// Works on a caller's own int through the ref, without an instance.
    /// </summary>
    public static void SetBitState(ref int state, bool add, int bit) => state = add ? state | Mask(bit) : state & ~Mask(bit);
    public static bool IsBitUse(int intValue, int bit) => (intValue & Mask(bit)) != 0;
    public static bool isBitUse(int state, int bit) => IsBitUse(state, bit);

    static int Mask(int bit) => 1 << (bit & 31);
}
