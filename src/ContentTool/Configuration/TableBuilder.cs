using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;
using Client;
using Engine;

namespace ContentTool;

/// <summary>Writes the typed tables. Field names, order and widths come from the records' own field lists.</summary>
static partial class TableBuilder
{
    /// <summary>Every table of the client gets its two files, empty ones where there is no source.</summary>
    public static void Build(BuildContext build, string projectFolder)
    {
        string target = $"{projectFolder}/Resources/stream/binary/tbl";
        Directory.CreateDirectory(target);
        GameTblManager.Reopen();
        foreach (var table in GameTblManager.getInstance().tabDataDict.Values)
        {
            string name = table.getTblName();
            int before = build.ErrorCount;
            var rows = TableText.Rows(build, name).ToList();
            byte[] file = Encode(build, table, rows);
            if (build.ErrorCount > before) continue;
            File.WriteAllBytes($"{target}/{name}.bytes", file);
            // Keys and class values all come out of the records, so twice the table's size holds the catalogue.
            var catalogue = new BytesBuffer(2 * file.Length + 64);
            Export(build, table, catalogue, rows);
            File.WriteAllBytes($"{target}/{GameTblManager.getCatalogueName(name)}.bytes", catalogue.bytes[..catalogue.position]);
        }
        if (build.ErrorCount > 0) return;
        // Reads every row back through its catalogue, as the client will.
        GameTblManager.Reopen();
        foreach (var table in GameTblManager.getInstance().tabDataDict.Values) table.ReadAll();
    }

    /// <summary>Only the table knows what its keys are made of, and it tells which of its rows has that of another.</summary>
    static void Export(BuildContext build, ITblDataInfo table, BytesBuffer catalogue, List<SourceRow> rows)
    {
        void Listen(LogLine line)
        {
            if (Duplicate().Match(line.Text) is { Success: true } found)
                build.Error(rows[int.Parse(found.Groups[1].Value, CultureInfo.InvariantCulture)].Wrong("an earlier row has the same key").Message);
        }

        EngineLog.Written += Listen;
        try
        {
            table.exportCatalogueConfig(catalogue);
        }
        finally
        {
            EngineLog.Written -= Listen;
        }
    }

    [GeneratedRegex(@"^duplicate key .* idx :(\d+)$")]
    private static partial Regex Duplicate();

    static byte[] Encode(BuildContext build, ITblDataInfo table, List<SourceRow> rows)
    {
        using var file = new MemoryStream();
        using var bw = new BinaryWriter(file);
        bw.Write((uint)rows.Count);
        foreach (var row in rows)
        {
            if (row.Words.Count > 0) build.Error(row.Wrong($"\"{row.Words[0]}\" has no name").Message);
            var written = new WrittenRow(row, bw, build.Error);
            bool isRead = false;
            build.Try(row.Place, () =>
            {
                try
                {
                    table.NewRecord().readFields(written);
                    isRead = true;
                }
                catch (FormatException e)
                {
                    // Texts that hold several numbers are taken apart as soon as they are read.
                    throw row.Wrong(written.Last, $"{written.Last}={row.Find(written.Last)}: {e.Message}");
                }
            });
            // Who gave up has asked for no more.
            if (!isRead) continue;
            foreach (string unknown in row.Unknown) build.Error(row.Wrong(unknown, $"{table.getTblName()} has no field \"{unknown}\"").Message);
        }
        return file.ToArray();
    }

    /// <summary>Answers a record's questions from the source, and writes each answer in its stored width.</summary>
    sealed class WrittenRow(SourceRow row, BinaryWriter bw, Action<string> wrong) : RowFields
    {
        /// <summary>The text that was asked for last.</summary>
        public string Last { get; private set; } = "";

        public override int Int(string field)
        {
            int value = Number(field, int.Parse);
            bw.Write(value);
            return value;
        }

        public override uint UInt(string field)
        {
            uint value = Number(field, uint.Parse);
            bw.Write(value);
            return value;
        }

        public override ulong ULong(string field)
        {
            ulong value = Number(field, ulong.Parse);
            bw.Write(value);
            return value;
        }

        public override string Text(string field)
        {
            string value = row.Find(Last = field) ?? "";
            byte[] bytes = Encoding.UTF8.GetBytes(value);
            if (bytes.Length > short.MaxValue) throw row.Wrong(field, $"\"{field}\" is too long");
            bw.Write((short)bytes.Length);
            bw.Write(bytes);
            return value;
        }

        /// <summary>"1,2,3"; the rest is 0.</summary>
        public override void Ints(string field, int[] values)
        {
            string[] given = row.Find(field)?.Split(',') ?? [];
            if (given.Length > values.Length) throw row.Wrong(field, $"\"{field}\" holds {values.Length} numbers at most");
            for (int i = 0; i < values.Length; i++)
            {
                values[i] = i < given.Length ? Parse(field, given[i], int.Parse) : 0;
                bw.Write(values[i]);
            }
        }

        T Number<T>(string field, Func<string, NumberStyles, IFormatProvider, T> parse) where T : struct =>
            row.Find(field) is { } text ? Parse(field, text, parse) : default;

        T Parse<T>(string field, string text, Func<string, NumberStyles, IFormatProvider, T> parse) where T : struct
        {
            try
            {
                return parse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture);
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                wrong(row.Wrong(field, $"{field}={text} is no number that fits there").Message);
                return default;
            }
        }
    }
}
