using System.Globalization;

namespace Practice;

/// <summary>Reads the words of a console line. What is missing or no number reads as nothing, or as what is given for it.</summary>
static class ConsoleWords
{
    public static string Word(this string[] words, int index) => index < words.Length ? words[index] : "";

    public static int Number(this string[] words, int index, int otherwise = 0) =>
        int.TryParse(words.Word(index), CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    public static double Amount(this string[] words, int index) =>
        double.TryParse(words.Word(index), CultureInfo.InvariantCulture, out var number) ? number : 0;
}
