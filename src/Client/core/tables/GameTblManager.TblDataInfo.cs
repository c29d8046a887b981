namespace Client;

/// <summary>A table as the authoring side sees it.</summary>
public interface ITblDataInfo
{
    void exportCatalogueConfig(BytesBuffer bw);
    string getTblName();

    /// <summary>An empty record, whose field list tells how a row is written.</summary>
    IRowRecord NewRecord();

    /// <summary>Parses every record that the catalogue lists.</summary>
    void ReadAll();
}

public sealed partial class GameTblManager
{
    public delegate object GetKeyFun(ITblData data);
    public delegate object GetClassifyFun(ITblData data);
    public delegate bool CheckClassifyValue(object keyValue);

    /// <summary>True ends the walk.</summary>
    public delegate bool ForEachFun(ITblData classify);

    /// <summary>One typed table: a table file with the records back to back, and a catalogue with the place of each.
    /// Nothing is read before the first look-up, and a record is parsed when it is first asked for.</summary>
    public sealed class TblDataInfo<K, V> : ITblDataInfo where K : notnull where V : class, IRowRecord, new()
    {
        public delegate object ReadKeyFun(BytesBuffer br);

        static readonly Dictionary<K, int> nothing = [];

        readonly string tabName;
        readonly Type keyType = typeof(K);
        readonly GetKeyFun getKeyFun;
        // A damaged record is here too, as null.
        readonly Dictionary<K, V?> dataDict = [];
        Dictionary<K, int>? catalogueDict;
        Dictionary<object, List<K>> classifyInfoDict = [];
        BytesBuffer? dataBuffer;
        GetClassifyFun? getClassifyFun;
        CheckClassifyValue? checkClassifyValue;
        Type? classifyType;
        ContentFault fault;

        public TblDataInfo(string tabName, GetKeyFun getKeyFun)
        {
            this.tabName = tabName;
            this.getKeyFun = getKeyFun;
            CheckType(keyType);
        }

        public string getTblName() => tabName;
        public IRowRecord NewRecord() => new V();
        public void ReadAll() => getAllValues();

        /// <summary>A second index from a class value to the keys of its records. Class values keep their type: an int never equals a uint.</summary>
        public void setClassifyInfo(GetClassifyFun getClassifyFun, Type classifyType, CheckClassifyValue? checkClassifyValue)
        {
            this.getClassifyFun = getClassifyFun;
            this.classifyType = classifyType;
            this.checkClassifyValue = checkClassifyValue;
            CheckType(classifyType);
        }

        /// <summary>The same for a table that is just being declared.</summary>
        internal TblDataInfo<K, V> In<C>(Func<V, C> classOf, Func<C, bool>? listed = null) where C : notnull
        {
            setClassifyInfo(row => classOf((V)row), typeof(C), listed == null ? null : value => listed((C)value));
            return this;
        }

        /// <summary>Null for a key that the table lacks, and for what is damaged: the first fault of a table is logged, and the rest of it goes on.</summary>
        public V? getValue(K key)
        {
            if (dataDict.TryGetValue(key, out var record)) return record;
            if (!Catalogue().TryGetValue(key, out int offset) || Records() is not { } buffer) return null;
            try
            {
                buffer.movePosition(offset);
                record = new V();
                record.fromByteArray(buffer);
            }
            catch (Exception e)
            {
                record = null;
                fault.Report($"The record {key} of the table {tabName}", e);
            }
            dataDict[key] = record;
            return record;
        }

        public List<V> getAllValues()
        {
            var all = new List<V>(Catalogue().Count);
            foreach (var key in Catalogue().Keys)
                if (getValue(key) is { } record) all.Add(record);
            return all;
        }

        /// <summary>Gives the record at which the callback stopped the walk, or the last one.</summary>
        public void ForEachByClassifyType(object classifyKey, ForEachFun eachFun, out object? outObject)
        {
            outObject = null;
            Catalogue();
            if (!classifyInfoDict.TryGetValue(classifyKey, out var keys)) return;
            foreach (var key in keys)
            {
                if (getValue(key) is not { } record) continue;
                outObject = record;
                if (eachFun(record)) return;
            }
        }

        /// <summary>Builds the catalogue of the table file. Keys and classes stand in the order of the file.</summary>
        public void exportCatalogueConfig(BytesBuffer bw)
        {
            dataDict.Clear();
            var classes = new Dictionary<object, List<K>>();
            var offsets = new Dictionary<K, int>();
            dataBuffer = loadDataBuffer();
            uint count = dataBuffer.readUInt32();
            for (uint i = 0; i < count; i++)
            {
                var record = new V();
                int offset = dataBuffer.position;
                record.fromByteArray(dataBuffer);
                var key = (K)getKeyFun(record);
                if (!dataDict.TryAdd(key, record))
                {
                    EngineLog.Error($"duplicate key :{key} tbl :{tabName} idx :{i}");
                    continue;
                }
                offsets.Add(key, offset);
                if (classifyType == null || getClassifyFun == null) continue;
                object value = getClassifyFun(record);
                if (checkClassifyValue != null && !checkClassifyValue(value)) continue;
                if (!classes.TryGetValue(value, out var keys)) classes.Add(value, keys = []);
                keys.Add(key);
            }
            bw.writeInt32(offsets.Count);
            foreach (var (key, offset) in offsets)
            {
                writeKey(bw, keyType, key);
                bw.writeInt32(offset);
            }
            bw.writeInt32(classes.Count);
            foreach (var (value, keys) in classes)
            {
                writeKey(bw, classifyType!, value);
                bw.writeInt32(keys.Count);
                foreach (var key in keys) writeKey(bw, keyType, key);
            }
        }

        public static bool ChcekKeyValueType(Type t) => t == typeof(string) || t == typeof(int) || t == typeof(uint) || t == typeof(long);

        public static ReadKeyFun getReadKeyFun(Type type) =>
            type == typeof(string) ? readKeyByString : type == typeof(int) ? readKeyByInt : type == typeof(uint) ? readKeyByUint : readKeyByLong;

        static object readKeyByString(BytesBuffer br) => br.readString();
        static object readKeyByInt(BytesBuffer br) => br.readInt32();
        static object readKeyByUint(BytesBuffer br) => br.readUInt32();
        static object readKeyByLong(BytesBuffer br) => br.readLong();

        public static void writeKey(BytesBuffer bw, Type type, object key)
        {
            if (type == typeof(string)) bw.writeString((string)key);
            else if (type == typeof(int)) bw.writeInt32((int)key);
            else if (type == typeof(uint)) bw.writeUint32((uint)key);
            else if (type == typeof(long)) bw.writeLong((long)key);
        }

        /// <summary>Only a complete catalogue counts; without one the table is empty.</summary>
        Dictionary<K, int> Catalogue()
        {
            if (catalogueDict != null) return catalogueDict;
            if (fault.Stands) return nothing;
            try
            {
                parseCatalogueInfo(out var offsets, out var classes);
                classifyInfoDict = classes;
                return catalogueDict = offsets;
            }
            catch (Exception e)
            {
                fault.Report($"The catalogue of the table {tabName}", e);
                return nothing;
            }
        }

        BytesBuffer? Records()
        {
            if (dataBuffer != null || fault.Stands) return dataBuffer;
            try
            {
                dataBuffer = loadDataBuffer();
            }
            catch (Exception e)
            {
                fault.Report($"The table {tabName}", e);
            }
            return dataBuffer;
        }

        void parseCatalogueInfo(out Dictionary<K, int> catalogue, out Dictionary<object, List<K>> classifyDict)
        {
            catalogue = [];
            classifyDict = [];
            var buffer = loadCatalogueBuffer();
            var readKey = getReadKeyFun(keyType);
            for (int count = buffer.readInt32(); count > 0; count--)
            {
                var key = (K)readKey(buffer);
                catalogue.Add(key, buffer.readInt32());
            }
            if (classifyType == null) return;
            var readClass = getReadKeyFun(classifyType);
            for (int count = buffer.readInt32(); count > 0; count--)
            {
                object value = readClass(buffer);
                if (!classifyDict.TryGetValue(value, out var keys)) classifyDict.Add(value, keys = []);
                for (int members = buffer.readInt32(); members > 0; members--) keys.Add((K)readKey(buffer));
            }
        }

        BytesBuffer loadCatalogueBuffer() => getFileBuffer(TablePath + getCatalogueName(tabName));
        BytesBuffer loadDataBuffer() => getFileBuffer(TablePath + tabName);

        static BytesBuffer getFileBuffer(string path)
        {
            var buffer = new BytesBuffer();
            buffer.setBytesBuffer(ConfigStreams.Read(path));
            return buffer;
        }

        static void CheckType(Type type)
        {
            if (!ChcekKeyValueType(type))
                EngineLog.Error($"写入表格数据错误 不支持的key值类型:{type.Name} 当前只支持(string|uint|long)");
        }
    }
}
