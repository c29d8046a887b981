/*
 * Seats two roles on one mount and parts them again. HandleRides takes a question or an answer
 * from a client; AskForRide notes the question in rideQuestions, and only a yes that matches one
 * leads on to RideTogether. NoRide is asked at the question and again at the yes, since either
 * role may have moved away or begun a fight in between. While they ride, RidesWith and Steers on
 * both roles hold the pair, and Carry puts the guest where the driver is.
 */
namespace Practice;

// Two on one mount: one steers, the other sits behind.
public sealed partial class PracticeServer
{
    const int Invitation = 1, Request = 2;
    const int RideReach = 12;
    const string NobodyRides = "Nobody can ride here", NotInAFight = "Nobody gets on a mount in a fight";

    // Who has asked whom, and for which seat; an answer without a question counts for nothing.
    readonly HashSet<(Role From, Role To, int Wish)> rideQuestions = [];

    bool HandleRides(Role role, Frame frame, BodyReader body)
    {
        if (frame.Key is not ("5/112" or "5/114")) return false;
        var wish = body.U8();
        var other = Present(body.Fix(33));
        if (other == role || wish is not (Invitation or Request)) return true;
        if (frame.Key == "5/112")
        {
            if (!IsRefused(role, other is null ? NotHere : null)) AskForRide(role, other!, wish);
            return true;
        }
        // The asker comes first in the key, so the answering role stands second here. Removing it
        // uses the question up, whether the answer is yes or no, and an Invitation can't be
        // answered as a Request.
        var asked = other is not null && rideQuestions.Remove((other, role, wish));
        if (body.U8() == 0)
        {
            if (asked) other!.Session?.Send(5, 114, new BodyWriter().U8(wish).Fix(role.Name, 33).U8(0));
        }
        else if (!IsRefused(role, asked ? NoRide(other!, role, wish) : InvitationIsOver)) RideTogether(other!, role, wish);
        return true;
    }

    void AskForRide(Role role, Role other, int wish)
    {
        if (NoRide(role, other, wish) is { } reason)
        {
            Refuse(role, reason);
            return;
        }
        // A role without a session can't answer, so it agrees at once and no question is noted.
        if (other.Session is null)
        {
            // Robots like company.
            RideTogether(role, other, wish);
            return;
        }
        rideQuestions.Add((role, other, wish));
        other.Session.Send(5, 113, new BodyWriter().U8(wish).Fix(role.Name, 33));
    }

    /// <summary>
    /// With Invitation the asker steers, with Request the one who was asked.
    /// </summary>
    static (Role Driver, Role Guest) Seats(Role asker, Role asked, int wish) => wish == Invitation ? (asker, asked) : (asked, asker);

    /// <summary>Why the two can't ride together.</summary>
    string? NoRide(Role asker, Role asked, int wish)
    {
        var driver = Seats(asker, asked, wish).Driver;
        if (asker.Area != asked.Area || asker.Distance(asked) > RideReach) return "That player is too far away";
        if (asker.Dead || asked.Dead || !asker.Area!.MayRide) return NobodyRides;
        if (Fights(asker) || Fights(asked)) return NotInAFight;
        if (Burdened(asker) is { } burden) return burden;
        if (Burdened(asked) is not null) return "That player can't ride now";
        if (asker.RidesWith is not null || asked.RidesWith is not null) return "One of you rides with somebody already";
        if (Data.MountsForTwo.Contains(driver.Look.Horse)) return null;
        return driver == asker ? "You need a stag: it carries two" : "That player has no stag: it carries two";
    }

    void RideTogether(Role asker, Role asked, int wish)
    {
        var (driver, guest) = Seats(asker, asked, wish);
        Ride(driver, true);
        Ride(guest, false);
        LeaveOff(driver);
        LeaveOff(guest);
        (driver.RidesWith, driver.Steers, guest.RidesWith, guest.Steers) = (guest, true, driver, false);
        // Carry does nothing until RidesWith and Steers are set, so it has to follow the line
        // above.
        Carry(driver);
        TellRide(driver);
        TellRide(guest);
        if (driver.Tour.Count > 0) SendOn(driver, driver.Tour);
    }

    /// <summary>Each goes on alone. The guest stands where the mount has brought it.</summary>
    void PartRiders(Role role)
    {
        if (role.RidesWith is not { } other) return;
        var (driver, guest) = role.Steers ? (role, other) : (other, role);
        // Steers keeps its old value; Carry looks at RidesWith too, so it no longer moves the
        // guest.
        driver.RidesWith = guest.RidesWith = null;
        TellRide(driver);
        TellRide(guest);
        // All have seen the mount a little elsewhere.
        (guest.X, guest.Y) = ((int)guest.X, (int)guest.Y);
        PutBack(guest);
        ToOthers(guest, 6, 3, () => new BodyWriter().U8(guest.Kind).U64(guest.Id).U16((int)guest.X).U16((int)guest.Y));
        // A driver with a tour goes straight to its last point instead of walking it again from
        // the start.
        if (driver.Tour.Count > 0) SendOn(driver, [driver.Tour[^1]]);
    }

    static void SendOn(Role robot, IEnumerable<(float X, float Y)> way)
    {
        robot.Walk.Clear();
        robot.Walk.AddRange(way);
        // An index left from the old way could point past the end of the new one.
        robot.WalkIndex = 0;
    }

    void Carry(Role driver)
    {
        if (driver is { Steers: true, RidesWith: { } guest }) (guest.X, guest.Y, guest.MovedAt) = (driver.X, driver.Y, Clock.Running);
    }

    static void TellRide(Role role) => ToArea(role.Area, 5, 78, new BodyWriter().U64(role.Id).Ride(role));
}
