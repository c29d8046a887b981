/*
 * Passes a record's variable tail to DataManager, which reads it from the buffer.
 */
namespace Client;

public readonly ref partial struct Wire
{
    static partial void ReadTail(IVariableVo record, BytesBuffer buffer) => DataManager.getInstance().VariableVoUnserialize(record, buffer);
}
