namespace Client;

/// <summary>Whole objects as Base64 text. The text names its type, and only that type is ever created from it.</summary>
public sealed class Serializer
{
    sealed class Stored<T>
    {
        public string? type;
        public T? data;
    }

    public static string Serialize<T>(T obj)
    {
        try
        {
            return Util.Encode(JCode.Encode(new Stored<T> { type = typeof(T).FullName, data = obj }));
        }
        catch (Exception e)
        {
            throw new Exception(CoreTexts.CantWriteObject + e.Message, e);
        }
    }

    public static T Desrialize<T>(T? obj, string str)
    {
        try
        {
            var stored = JCode.Decode<Stored<T>>(Util.Decode(str));
            if (stored.type != typeof(T).FullName) throw new InvalidCastException($"{stored.type} is not {typeof(T).FullName}");
            return stored.data!;
        }
        catch (Exception e)
        {
            throw new Exception(CoreTexts.CantReadObject + e.Message, e);
        }
    }
}
