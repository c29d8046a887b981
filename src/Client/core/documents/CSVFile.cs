/*
 * Answers lookups in a table that is already split into cells. A lookup by id finds the row first,
 * then the column in row 0, and ends in Cell, whose bounds check turns misses into empty text.
 * Rows found by number stay cached, so fill Array before such a lookup and don't move its rows
 * afterwards.
 */
namespace Client;

/// <summary>A comma-separated table: column names in row 0, the id of a row in its first cell. What isn't found reads as empty text.</summary>
public sealed class CSVFile
{
    public string[][] Array = [];
    readonly Dictionary<int, int> Id2RowIndexMap = [];

    public string GetDataByRowAndCol(int nRow, int nCol) =>
        Array.Length == 0 || nCol >= Array[0].Length ? "" : Cell(nRow, nCol);

    /// <summary>
    /// IndexOf gives -1 for an unknown column, which Cell answers with empty text.
    /// </summary>
    public string GetDataByRowIndexAndName(int rowIndex, string strName) =>
        Array.Length == 0 ? "" : Cell(rowIndex, System.Array.IndexOf(Array[0], strName));

    public string GetDataByIdAndName(int nId, string strName)
    {
        if (!Id2RowIndexMap.TryGetValue(nId, out var row))
        {
            row = FindRow(nId.ToString());
            if (row < 0) return "";
            Id2RowIndexMap[nId] = row;
        }
        return GetDataByRowIndexAndName(row, strName);
    }

    public string GetDataByStringIdAndName(string nId, string strName)
    {
        var row = FindRow(nId);
        return row < 0 ? "" : GetDataByRowIndexAndName(row, strName);
    }

    public int GetDataByIdAndNameToInt(int nId, string strName) => int.Parse(Number(nId, strName));
    public uint GetDataByIdAndNameToUInt(int nId, string strName) => uint.Parse(Number(nId, strName));
    public float GetDataByIdAndNameToFloat(int nId, string strName) => ConfigXml.Float(Number(nId, strName));
    public long GetDataByIdAndNameToLong(int nId, string strName) => long.Parse(Number(nId, strName));

    /// <summary>
    /// A missing or empty cell counts as 0; other text that is no number makes the caller's Parse
    /// throw.
    /// </summary>
    string Number(int id, string name) => GetDataByIdAndName(id, name) is { Length: > 0 } text ? text : "0";

    int FindRow(string id)
    {
        // The first of duplicate ids wins. Ids compare as text, so 7 doesn't find "007".
        for (var i = 1; i < Array.Length; i++)
            if (Array[i][0] == id) return i;
        return -1;
    }

    string Cell(int row, int column) =>
        row >= 0 && row < Array.Length && column >= 0 && column < Array[row].Length ? Array[row][column] : "";
}
