/*
 * Gives names to numbered texts about lights, maps, skills, and the names, spouses and guilds of
 * actors. A property calls getText of PrefabTextDatabase whenever it is read and stores nothing,
 * so the numbers here have to match the entries there.
 */
using static Client.PrefabTextDatabase;

namespace Client;

/// <summary>
/// A wrong number still compiles and shows itself just as a wrong or missing text, so check a new
/// or changed one against the database.
/// </summary>
static class ActorTexts
{
    public static string Light => getText(2926);
    public static string Label => getText(2927);
    public static string LightSource => getText(2928);
    public static string LightColour => getText(2929);
    public static string LightIntensity => getText(2930);
    public static string LightRotation => getText(2931);
    public static string NoMapLoaded => getText(4281);
    public static string OffTheGrid => getText(4282);
    public static string ImpossibleSpeed => getText(4283);
    public static string Skill => getText(4284);
    public static string HasNoEffect => getText(4285);
    public static string AllianceAndGuild => getText(4326);
    public static string ThingOffTheMap => getText(4331);
    public static string CreatureOffTheMap => getText(4332);
    public static string SlainBy => getText(4333);
    public static string NameAndLevel => getText(4334);
    public static string NameLevelAndCamp => getText(4335);
    public static string Spouse => getText(4344);
    public static string Husband => getText(4345);
    public static string Wife => getText(4346);
    public static string PlayerOffTheMap => getText(4347);
    public static string SpouseOf => getText(4348);
    public static string LightPosition => getText(4375);
    public static string LightKind => getText(4376);
    public static string NoAlliance => getText(4384);
    public static string FeatAllianceAndGuild => getText(4421);
    public static string NothingLeftToDigUp => getText(4511);
}
