namespace Client;

/// <summary>A server record whose end the scripts read.</summary>
public interface IVariableVo
{
    void unserialize(BytesBuffer buffer);

    /// <summary>What the script made of the tail: a table, or nothing.</summary>
    object? expandData { get; set; }

    void DisposeExpandData();
}

/// <summary>A record with a second part that the scripts read.</summary>
public interface IVariableExVo
{
    void unserializeCommonInfo(BytesBuffer buffer);
}
