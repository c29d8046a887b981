/*
 * Converts between objects and JSON through one shared set of options, which Encode and Decode
 * both use. Its converters take over strings, booleans and numbers at any depth, while other types
 * follow the serializer's defaults. Leniency covers the kind of a value, comments and trailing
 * commas; otherwise malformed JSON throws. The UTF-8 helpers work independently of all this.
 */
using System.Globalization;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Client;

/// <summary>
/// JSON of the configuration and of web services, lenient about types: numbers and booleans may stand where a text is
/// declared, and texts where a number or boolean is.
/// </summary>
public static class JCode
{
    static readonly JsonSerializerOptions options = new()
    {
        IncludeFields = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new TextConverter(), new BoolConverter(), new NumberConverterFactory() },
    };

    /// <summary>The conversions are part of every call; nothing is left to register.</summary>
    public static void InitTorvane() { }

    public static string Encode(object? value) => JsonSerializer.Serialize(value, options);
    /// <summary>
    /// The JSON text null gives null for a reference type, in spite of the declared result.
    /// </summary>
    public static T Decode<T>(string context) => JsonSerializer.Deserialize<T>(context, options)!;
    public static byte[] GetBytes(string data) => Encoding.UTF8.GetBytes(data);
    public static string GetString(byte[] data) => Encoding.UTF8.GetString(data);
    /// <summary>
    /// For a buffer that is only partly filled. A character cut off at the end decodes to a
    /// replacement character.
    /// </summary>
    public static string GetString(byte[] data, int length) => Encoding.UTF8.GetString(data, 0, length);
    public static string ToFormart(string jsonStr) => jsonStr;

    public static void addIndentBlank(StringBuilder sb, int indent)
    {
        // Append throws on a negative count, so such an indent adds nothing.
        if (indent > 0) sb.Append('\t', indent);
    }

    sealed class TextConverter : JsonConverter<string>
    {
        /// <summary>
        /// Whole numbers within the range of long keep all their digits. Others pass through double
        /// with 15 significant digits: 1.50 becomes "1.5", and 12345678901234567890 becomes
        /// "1.23456789012346E+19".
        /// </summary>
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions _) => reader.TokenType switch
        {
            JsonTokenType.String => reader.GetString(),
            JsonTokenType.Number when reader.TryGetInt64(out var whole) => whole.ToString(CultureInfo.InvariantCulture),
            JsonTokenType.Number => reader.GetDouble().ToString("G15", CultureInfo.InvariantCulture),
            JsonTokenType.True => "True",
            JsonTokenType.False => "False",
            _ => throw new JsonException("a text was expected"),
        };

        public override void Write(Utf8JsonWriter writer, string value, JsonSerializerOptions _) => writer.WriteStringValue(value);

        public override string ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions _) => reader.GetString()!;
        public override void WriteAsPropertyName(Utf8JsonWriter writer, string value, JsonSerializerOptions _) => writer.WritePropertyName(value);
    }

    sealed class BoolConverter : JsonConverter<bool>
    {
        /// <summary>
        /// Only the exact text "true" is true; "True", "1" and an empty text give false. A JSON
        /// number is an error.
        /// </summary>
        public override bool Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions _) =>
            reader.TokenType == JsonTokenType.String ? reader.ValueTextEquals("true") : reader.GetBoolean();

        public override void Write(Utf8JsonWriter writer, bool value, JsonSerializerOptions _) => writer.WriteBooleanValue(value);
    }

    sealed class NumberConverterFactory : JsonConverterFactory
    {
        /// <summary>
        /// An enum reports the type code of its underlying number, so it has to be excluded by
        /// name. Boolean and Char lie below the range.
        /// </summary>
        public override bool CanConvert(Type type) => !type.IsEnum && Type.GetTypeCode(type) is >= TypeCode.SByte and <= TypeCode.Decimal;

        public override JsonConverter CreateConverter(Type type, JsonSerializerOptions _) =>
            (JsonConverter)Activator.CreateInstance(typeof(NumberConverter<>).MakeGenericType(type))!;
    }

    /// <summary>A text that is no number of the kind gives 0.</summary>
    sealed class NumberConverter<T> : JsonConverter<T> where T : struct, INumber<T>
    {
        /// <summary>
        /// Integer style admits neither point nor exponent, so 1.0 is no int.
        /// </summary>
        static readonly NumberStyles style = T.Zero is float or double or decimal ? NumberStyles.Float : NumberStyles.Integer;

        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions _)
        {
            if (reader.TokenType is not (JsonTokenType.String or JsonTokenType.Number)) throw new JsonException("a number was expected");
            // The raw digits are parsed as T itself, with no detour through double. ValueSpan
            // holds the whole token because Decode passes the text in one piece.
            var text = reader.TokenType == JsonTokenType.String ? reader.GetString()! : Encoding.UTF8.GetString(reader.ValueSpan);
            if (T.TryParse(text, style, CultureInfo.InvariantCulture, out var value)) return value;
            // For a byte, the text "300" gives 0, whereas the bare number 300 throws.
            return reader.TokenType == JsonTokenType.String ? T.Zero : throw new JsonException($"{text} does not fit {type.Name}");
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions _) =>
            writer.WriteRawValue(value.ToString(null, CultureInfo.InvariantCulture));

        /// <summary>
        /// Keys are strict, unlike values: a key that is no whole number throws instead of becoming
        /// 0, where several bad keys would collide.
        /// </summary>
        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions _) =>
            T.Parse(reader.GetString()!, NumberStyles.Integer, CultureInfo.InvariantCulture);

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions _) =>
            writer.WritePropertyName(value.ToString(null, CultureInfo.InvariantCulture));
    }
}
