/*
 * Registers accounts, logs them in, changes them and hands out their saves. The constructor ties
 * SQL statements and named requests to handlers; a request unpacks its package into values and
 * runs a statement with them. The Password column holds a slow hash, so handlers compare or
 * replace it in code and don't leave that to the statement's own WHERE. LogIn, Register and Change
 * leave the token to go on with in call.Token. Sessions remembers roles and account IDs, so
 * whatever changes one has to call Forget.
 */
namespace SERVER;

/// <summary>Who plays. A password is typed once; from then on a token counts as the device's password.</summary>
sealed class Accounts : Thing
{
    const string Profiles = "GameStatistics.dbo.UserProfiles";

    readonly Statement _register;

    public Accounts()
    {
        // Puts the sessions among the tables that Move goes through, so that tokens still fit an
        // account whose ID has changed.
        Tables.Add(Sessions.Table);
        Table("UserProfiles", "GameName UserID | NickName Password LastUpdateTime GameVersion DeviceID DeviceType Role RegisterDate Language Country SaveData");

        var has = Player($"SELECT UserID FROM {Profiles} WHERE GameName = ? AND UserID = ?");
        // Password = ? can't be matched in SQL, since each hash has a salt of its own. LogIn reads
        // the hash by account and checks it.
        var logIn = May(Rules.Anyone, $"SELECT UserID FROM {Profiles} WHERE GameName = ? AND UserID = ? AND Password = ?", LogIn);
        // Kept in a field since Register runs the statement itself, after it has put the hash and
        // the role into the values.
        _register = May(Rules.Anyone, $"INSERT INTO {Profiles} (UserID, NickName, Password, LastUpdateTime, GameName, GameVersion, DeviceID, DeviceType, Role, RegisterDate, Language, Country) "
            + "VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)", Register);
        var load = May(Rules.Own, $"SELECT * FROM {Profiles} WHERE GameName = ? AND UserID = ?", Load);
        // The session stands for the password.
        var save = Own($"UPDATE {Profiles} SET LastUpdateTime = ?, SaveData = ? WHERE GameName = ? AND UserID = ? AND Password = ?",
            "UPDATE \"UserProfiles\" SET \"LastUpdateTime\" = @NewLastUpdateTime, \"SaveData\" = @NewSaveData WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID");
        May(Rules.Admin, $"SELECT Password FROM {Profiles} WHERE GameName = ? AND UserID = ?", LendPassword);
        var look = Player($"SELECT SaveData FROM {Profiles} WHERE GameName = ? AND UserID = ?");
        Own($"SELECT Role FROM {Profiles} WHERE GameName = ? AND UserID = ?");
        var appoint = May(Rules.Admin, $"UPDATE {Profiles} SET Role = ? WHERE GameName = ? AND UserID = ? AND Password = ?", Appoint);
        May(Rules.Own, $"UPDATE {Profiles} SET NickName = ?, Password = ? WHERE GameName = ? AND UserID = ? AND Password = ?", Change);
        // What is set goes by "New" and the column, as UserID stands here twice: UserID is the
        // account as it was, NewUserID what it becomes.
        var settle = May(Rules.Own, $"UPDATE {Profiles} SET UserID = ?, Password = ?, NickName = ? WHERE GameName = ? AND UserID = ? AND Password = ?", Change);

        Does("LOGIN", async (call, package) => (await call.Run(logIn, ValuesOf(call, package))).Table!.Count > 0 ? true : throw new Refusal(Refusal.Login));
        Does("REGISTER_PROFILE", (call, package) => call.Run(_register, ValuesOf(call, package)));
        // One profile lies within the other: the outer one names the guest's account, its
        // base64data holds the ID, password and name that were chosen.
        Does("SET_FROM_GUEST_PROFILE", (call, package) =>
        {
            var guest = Payloads.FromGraph<PlayerProfile>(package.base64data);
            var chosen = Payloads.FromGraph<PlayerProfile>(guest.base64data);
            return call.Run(settle, new() { ["UserID"] = guest.ID, ["NewUserID"] = chosen.ID, ["NewPassword"] = chosen.password, ["NewNickName"] = chosen.name });
        });
        Tells("CHECK_HAS_ACCOUNT", async (call, package) =>
            (await call.Run(has, new() { ["UserID"] = Payloads.FromGraph<string>(Payloads.FromGraph<PlayerProfile>(package.base64data).base64data) })).Table!.Count > 0);
        Does("SAVE_PROFILE", (call, package) =>
            call.Run(save, new() { ["NewLastUpdateTime"] = call.Now, ["NewSaveData"] = Payloads.FromGraph<PlayerProfile>(package.base64data).base64data }));
        Asks("LOAD_PROFILE", async (call, _) => (await call.Run(load, [])).Table!.First is { } found ? Payloads.Graph(ProfileOf(found)) : throw new Refusal(Refusal.Failed));
        Asks("GET_PROFILE_DATA", async (call, package) => (await call.Run(look, new() { ["UserID"] = package.ID })).Table!.First?.Text("SaveData") ?? "");
        // A count without groups has one row even where no account matches, so First is there.
        Asks("GET_PROFILE_COUNT", async (call, _) => Payloads.Json((await Everybody(call, "COUNT(*) AS \"Value\"")).First!.Value.Number("Value")));
        Asks("GET_ALL_PROFILES", async (call, _) =>
            Payloads.Json(new { Items = (await Everybody(call, "\"UserID\", \"NickName\"")).Each(row => new { ID = row.Text("UserID"), Nickname = row.Text("NickName"), Data = "" }) }));
        Does("SET_PROFILE_ROLE", (call, package) => call.Run(appoint, new() { ["UserID"] = package.ID, ["NewRole"] = Payloads.FromGraph<string>(package.base64data) }));
    }

    /// <summary>Answers the token to keep: the one that came in place of a password, or a new one for the right password.</summary>
    static async Task<Answer> LogIn(Call call, Values values)
    {
        var (game, user, password) = (values.Text("GameName"), values.Text("UserID"), values.Text("Password"));
        // The answer repeats the asked ID. One row means logged in and none means refused, which
        // is what LOGIN counts.
        var rows = new ResultTable { columns = ["UserID"], rows = [[user]] };
        // A token is tried first, as looking it up is cheap beside the slow password hash. It has
        // to belong to this very game and user, or one account's token would open another.
        if (await call.Server.Sessions.Find(password) is { } session && (session.Game, session.User) == (game, user))
        {
            // A token lent for a day is traded for a lasting one, or the device would be locked
            // out when the day is over. A lasting one is kept.
            call.Token = session.IsForADay ? await call.Server.Sessions.Open(game, user) : password;
            return rows;
        }
        var found = await call.Database.Read("SELECT \"Password\" FROM \"UserProfiles\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID", values);
        if (found.First is not { } account || !await Fits(account.Text("Password")))
            return new ResultTable { columns = ["UserID"] };
        call.Token = await call.Server.Sessions.Open(game, user);
        return rows;

        // Whoever guesses has to wait; a device that the account knows may mistype.
        Task<bool> Fits(string hash) => call.Asker is { } own && (own.Game, own.User) == (game, user)
            ? call.Server.Passwords.Fits(password, hash) : call.Server.Passwords.Guess(password, hash, (call.Caller.Address, game, user));
    }

    async Task<Answer> Register(Call call, Values values)
    {
        var (game, user) = (values.Text("GameName"), values.Text("UserID"));
        if (string.IsNullOrWhiteSpace(user) || string.IsNullOrEmpty(values.Text("Password")))
            return false;
        // Replaced in place, so that the insert below stores the hash and not what was typed.
        values["Password"] = await call.Server.Passwords.Hash(values.Text("Password"));
        // Set here whatever came along: a new account starts as a client, and another role takes
        // Appoint.
        values["Role"] = Rules.Client;
        // No token may be opened for an account that wasn't inserted, so no changed row counts as
        // a taken ID, like the key failure that Database turns into the same refusal.
        if (await call.Database.Write(_register.Runs, values) == 0)
            throw new Refusal(Refusal.Exists);
        call.Token = await call.Server.Sessions.Open(game, user);
        return true;
    }

    /// <summary>The password reads as the asker's own token, so that the device keeps it.</summary>
    static async Task<Answer> Load(Call call, Values values)
    {
        // The row brings the stored hash along. It is overwritten in either case before it leaves,
        // with the token or with nothing.
        var found = await call.Database.Read("SELECT * FROM \"UserProfiles\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID", values);
        if (found.First is { } account)
            account["Password"] = account.Text("UserID") == call.Player.User ? call.Token : "";
        return found;
    }

    /// <summary>For somebody who has lost theirs: a new one beside the old, which logs in for a day.</summary>
    static async Task<Answer> LendPassword(Call call, Values values)
    {
        // Read to learn whether the account exists: the hash itself is replaced below, and an
        // unknown account gets no session.
        var found = await call.Database.Read("SELECT \"Password\" FROM \"UserProfiles\" WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID", values);
        if (found.First is { } account)
            account["Password"] = await call.Server.Sessions.Open(values.Text("GameName"), values.Text("UserID"), forADay: true);
        return found;
    }

    static async Task<Answer> Appoint(Call call, Values values)
    {
        var isDone = await call.Database.Write("UPDATE \"UserProfiles\" SET \"Role\" = @NewRole WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID", values) > 0;
        // Otherwise the old role would count until the remembered sessions are a minute old.
        call.Server.Sessions.Forget();
        return isDone;
    }

    /// <summary>A new name, password or account ID. The password stays if the asker's token stands in its place; a new one ends all sessions but this.</summary>
    static async Task<Answer> Change(Call call, Values values)
    {
        var (game, user, password) = (values.Text("GameName"), values.Text("UserID"), values.Text("NewPassword"));
        // A change of name or password alone brings no NewUserID, and the account keeps its ID.
        var newUser = values.TryGetValue("NewUserID", out var given) ? (string?)given : user;
        if (string.IsNullOrWhiteSpace(newUser) || string.IsNullOrEmpty(password))
            return false;
        var isNewPassword = password != call.Token;
        // Worked out before the transaction, as it is slow and may wait for its turn, while the
        // connection for writing would be held.
        var hash = isNewPassword ? await call.Server.Passwords.Hash(password) : null;
        // Name, password and ID change together: if the new ID breaks a key while rows move, the
        // new name is undone as well.
        var isDone = await call.Database.Together(async connection =>
        {
            var set = isNewPassword ? ", \"Password\" = @Hash" : "";
            var changed = await connection.Write($"UPDATE \"UserProfiles\" SET \"NickName\" = @NewNickName{set} WHERE \"GameName\" = @GameName AND \"UserID\" = @UserID",
                new() { ["NewNickName"] = values.Text("NewNickName"), ["Hash"] = hash, ["GameName"] = game, ["UserID"] = user });
            if (changed > 0 && newUser != user)
                await Move(connection, game, user, newUser);
            return changed > 0;
        });
        call.Server.Sessions.Forget();
        if (isDone && isNewPassword)
        {
            // End comes before Open, or the new token would be deleted with the others. Both take
            // the new ID, since the session rows have moved to it by now.
            await call.Server.Sessions.End(game, newUser);
            call.Token = await call.Server.Sessions.Open(game, newUser);
        }
        return isDone;
    }

    /// <summary>
    /// All that belongs to an account goes along with its new name. What was counted stays as it was told: nobody looks it up by account, and
    /// everybody would wait while millions of such rows move.
    /// </summary>
    static async Task Move(Connection connection, string game, string from, string to)
    {
        // A table with several account columns gets one update for each, so a row that names the
        // account in two of them is changed in both.
        foreach (var table in All.Where(static thing => thing is not Statistics).SelectMany(static thing => thing.Tables).Where(static table => table.Columns.Contains("GameName")))
            foreach (var column in table.Columns.Intersect(Schema.Accounts))
                await connection.Write($"UPDATE \"{table.Name}\" SET \"{column}\" = @To WHERE \"GameName\" = @GameName AND \"{column}\" = @From",
                    new() { ["To"] = to, ["GameName"] = game, ["From"] = from });
    }

    static async Task<ResultTable> Everybody(Call call, string what)
    {
        // These requests run no statement that carries a rule, so the role is demanded here,
        // before anything is read.
        await call.Demand(Rules.Admin);
        // The text in what becomes part of the SQL, so pass constants, as both callers do. ORDER
        // BY 1 sorts by the first column named there.
        return await call.Database.Read($"SELECT {what} FROM \"UserProfiles\" WHERE \"GameName\" = @GameName ORDER BY 1", new() { ["GameName"] = call.Player.Game });
    }

    /// <summary>
    /// Both times come from the server's call, not from the device. Role is left out on purpose of
    /// Register, which sets it.
    /// </summary>
    static Values ValuesOf(Call call, NetPackage package)
    {
        var profile = Payloads.FromGraph<PlayerProfile>(package.base64data);
        return new()
        {
            ["UserID"] = profile.ID, ["NickName"] = profile.name, ["Password"] = profile.password, ["LastUpdateTime"] = call.Now, ["GameName"] = profile.gameName,
            ["GameVersion"] = profile.gameVersion, ["DeviceID"] = profile.deviceID, ["DeviceType"] = profile.deviceType, ["RegisterDate"] = call.Now,
            ["Language"] = profile.language, ["Country"] = profile.country,
        };
    }

    /// <summary>
    /// Copies Password as it stands, so give it a row that Load has been through, not one fresh
    /// from the table.
    /// </summary>
    static PlayerProfile ProfileOf(Row row) => new()
    {
        ID = row.Text("UserID"), name = row.Text("NickName"), password = row.Text("Password"), gameName = row.Text("GameName"), gameVersion = row.Text("GameVersion"),
        deviceID = row.Text("DeviceID"), deviceType = row.Text("DeviceType"), role = row.Text("Role"), language = row.Text("Language"),
        country = row.Text("Country"), base64data = row.Text("SaveData"),
    };
}
