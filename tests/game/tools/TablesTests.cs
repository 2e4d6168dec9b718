/*
 * Checks how spreadsheet tabs, kept as CSV files under tables/, are pulled, changed and pushed
 * back, and how their rows become progression data in the YAML content. Most tests begin with
 * Open, which writes a temporary folder, loads it and leaves its path in _folder; Table, Tab and
 * Yaml are of use only after that. Importers are started with DEBUG_Invoke and judged twice, by
 * the objects in memory and by the text on disk. Dispose removes the folder after each test.
 */
using ENGINE;
using ENGINE.CONTENT;
using GAME.CORE.EVENTS;
using GAME.CORE.SAVES;
using GAME.GOOGLE;
using GAME.RPG.PARAMETERS;
using GAME.RPG.PROGRESSION;
using GAME.RPG.UNIT;
using TESTS.CONTENT;

namespace TESTS.GAME.TOOLS;

public sealed class TablesTests : WorldTest
{
    /// <summary>
    /// IDs repeat across types (LEVELS is a progression and an importer), so Asset needs type and
    /// ID together. maxRows: 6 counts the header too. The test for tabs that do not fit compares
    /// the file with this very text.
    /// </summary>
    const string Things = """
        GoogleCredentialSO KEY: {apiText: '{"folder": "tables"}'}
        GoogleSheetTableSO TAB: {credentialSO: KEY, spreadsheetId: BOOK, tabName: TAB, maxRows: 6}
        BaseParameterSO: [HEALTH, COUNT]
        SavedValueSO: [COINS, CRYSTALS]
        ItemSO PELT: {maxStack: 10}
        ProgressionSO LEVELS: {itemSO: PELT, progressionData: {1: {expirience: 5}, 2: {expirience: 7}}}
        BaseParameterProgressionSO STEPS: {baseParameterSO: HEALTH, data: {1: 5}}
        GoogleSheetsLoadFromWWW LEVELS: {loadDataType: PROGRESSION_SO, googleSheetTableSO: TAB, progressionSO: LEVELS}
        GoogleSheetsLoadFromWWW STEPS: {googleSheetTableSO: TAB, baseParameterProgressionSO: STEPS}

        """;

    string _folder = "";

    string Tab { get => File.ReadAllText(Path.Combine(_folder, "tables/BOOK/TAB.csv")); set => File.WriteAllText(Path.Combine(_folder, "tables/BOOK/TAB.csv"), value); }
    string Yaml => File.ReadAllText(Path.Combine(_folder, "things.yaml"));

    static GoogleSheetTableSO Table => Asset<GoogleSheetTableSO>("TAB");

    public override void Dispose()
    {
        // The parent goes as well, so each test has to set _folder, and to a path whose parent
        // holds nothing else of worth.
        Directory.Delete(Path.GetDirectoryName(_folder)!, true);
        base.Dispose();
    }

    void Open(string tab)
    {
        _folder = Written.Folder(("things.yaml", Things), ("tables/BOOK/TAB.csv", tab));
        Assert.Empty(Content.Load(_folder));
    }

    /// <summary>
    /// Empty cells are dropped, because a row read from a tab carries a value for each of
    /// GoogleSheets.Columns columns and not just for the named ones.
    /// </summary>
    static string Shown(GoogleSheetTableRow? row) => row is null ? "none" : $"{row.Key}: {string.Join(' ', row.Values.Where(pair => pair.value?.Length > 0).Select(pair => $"{pair.columnName}={pair.value}"))}";

    [Fact]
    public void A_tab_is_read_changed_and_written_back()
    {
        Open("ID,NAME\na,\"one, two\"\n\n-,gone\nb,3\n");
        Table.Init();
        Table.PullTable();
        Assert.Equal(5, Table.CurrentRows);
        Assert.Equal("a: ID=a NAME=one, two", Shown(Table.ReadRow("a")));
        Assert.Equal(GoogleSheets.Columns, Table.ReadRow("b")!.Values.Count);
        Assert.Equal("none", Shown(Table.ReadRow("c")));

        // SIZE is not in the header yet, so writing it adds a third column; the key fills ID
        // without being listed among the values.
        Table.WriteRow(new("a", [new("NAME", "said \"no\""), new("SIZE", "1.5")]));
        Table.WriteRow(new("c", [new("NAME", "new")]));
        // c was the sixth line and maxRows is 6, so d finds no room.
        Assert.Throws<InvalidOperationException>(() => Table.WriteRow(new("d", [new("NAME", "too many")])));
        Table.PushTable();
        // Quotes are doubled, rows end at their last filled cell, and c stands below b although a
        // blank row was free above.
        Assert.Equal("ID,NAME,SIZE\na,\"said \"\"no\"\"\",1.5\n\n-,gone\nb,3\nc,new\n", Tab);

        Table.ClearTable();
        Assert.Equal("", Tab);
        Table.PullTable();
        Assert.Equal((0, 0), (Table.CurrentRows, Table.GetRowKeys().Count));
    }

    /// <summary>Names without rows are enough to write a row where it belongs; all else in the tab stays.</summary>
    [Fact]
    public void A_row_is_written_without_reading_the_others()
    {
        Open("ID,NAME,SIZE\na,1,2\n\n-\n");
        Table.Init();
        // No PullTable came before. b takes the blank line, and the row of a keeps its NAME when
        // its SIZE is replaced.
        Table.WriteRow(new("b", [new("SIZE", "9")]));
        Table.WriteRow(new("a", [new("SIZE", "3")]));
        Table.PushTable();
        Assert.Equal("ID,NAME,SIZE\na,1,3\nb,,9\n-\n", Tab);
    }

    [Fact]
    public void Columns_keep_their_places_and_the_whole_spreadsheet_is_loaded_once()
    {
        Open("ID,,NAME\n1,,Marta\n");
        var key = Asset<GoogleCredentialSO>("KEY");
        var table = GoogleSheets.PullTable(key, "BOOK", "TAB", 50);
        Assert.Equal("Marta", table.Text(0, "NAME"));

        var manager = new GoogleSheetsManager();
        Fields.Of(typeof(GoogleSheetsManager))["credentialSO"]!.Info.SetValue(manager, key);
        Fields.Of(typeof(GoogleSheetsManager))["spreadsheetId"]!.Info.SetValue(manager, "BOOK");
        manager.Load();
        // The file changes after Load, but GetSheet answers from what was loaded, so "lost" does
        // not reach Table.
        Tab = "ID,,NAME\n1,lost,Marta\n";
        Table.SheetToTable(manager.GetSheet("TAB")!);
        Assert.Equal("1: ID=1 NAME=Marta", Shown(Table.ReadRow("1")));
        Assert.Contains("B2", Assert.Throws<FormatException>(() => GoogleSheets.PullTable(key, "BOOK", "TAB", 50)).Message);
        // Joined as a plain path this would lead back to the existing tab, yet it is reported as
        // not found.
        Assert.Throws<FileNotFoundException>(() => GoogleSheets.PullTable(key, "../tables/BOOK", "TAB", 50));
    }

    [Fact]
    public void Levels_come_from_a_tab_with_prices_parameters_and_what_they_take()
    {
        // Row 2 has a decimal comma, "1,5", which becomes 1.5. Row 3 has ID 3 but level 4, and
        // fills DAMAGE_PARAMETER, for which Things has no parameter.
        Open("""
            ID,_LEVEL,_EXPIRIENCE,_PRICE_SV_1,_PRICE_V_1,_PRICE_V_2,_PRICE_SV_2,HEALTH_PARAMETER,DAMAGE_PARAMETER,COUNT_PARAMETER,NOTE
            1,1,5,,,,,,,,
            2,2,9,COINS,500,7,CRYSTALS,"1,5",,,hard
            3,4,20,,,,,2.5,3,4,

            """);
        Asset<GoogleSheetsLoadFromWWW>("LEVELS").DEBUG_Invoke();
        // maxLevel is 3 for three rows, though the last level is 4. COUNT: 4 shows up twice, as a
        // parameter and as 4 of the progression's own PELT in itemsRequired.
        Assert.Contains("""
            ProgressionSO LEVELS: {maxLevel: 3, itemSO: PELT, progressionData: {1: {expirience: 5}, 2: {expirience: 9, price: {currency: {COINS: {index: 1, value: 500}, CRYSTALS: {index: 2}}}, parameters: {HEALTH: 1.5}}, 4: {expirience: 20, parameters: {HEALTH: 2.5, COUNT: 4}, itemsRequired: [{itemSO: PELT, amount: 4}]}}}
            """, Yaml);
        Assert.Equal(3, Asset<ProgressionSO>("LEVELS").MaxLevel);
        Assert.Contains(Log.Recent, line => line.Text == "2 = (ID  2) (HEALTH_PARAMETER  1,5) (NOTE  hard) ");
        // The unknown parameter is logged and skipped, while the rest of its row is still taken.
        Assert.Contains(Log.Recent, line => line.Text == "Parsing parameter ID DAMAGE is not reayable!");
        Assert.Equal("Table LEVELS pulled from google!", Log.Recent.Last().Text);
        Assert.Empty(Content.Check(_folder).Problems);
    }

    [Fact]
    public void Steps_of_a_number_come_from_a_tab()
    {
        Open("ID,_LEVEL,_EXPIRIENCE,_VALUE,HEALTH_PARAMETER\n1,7,5,\"0,25\",9\n2,7,6,0.5,\n");
        Asset<GoogleSheetsLoadFromWWW>("STEPS").DEBUG_Invoke();
        // The steps are 1 and 2 although _LEVEL is 7 in both rows, and the HEALTH_PARAMETER cell
        // leaves no trace.
        Assert.Equal([(1, 5UL, 0.25f), (2, 6UL, 0.5f)], Asset<BaseParameterProgressionSO>("STEPS").Data.Select(step => (step.level, step.expirience, step.value)));
        Assert.Contains("data: {1: {expirience: 5, value: 0.25}, 2: {expirience: 6, value: 0.5}}", Yaml);
    }

    /// <summary>What can't be read, and what the game couldn't start with.</summary>
    [Theory]
    [InlineData("ID,_LEVEL,_EXPIRIENCE\n1,1,5\n2,two,6\n", "TAB, row 2: _LEVEL is \"two\"")]
    [InlineData("ID,_LEVEL,_EXPIRIENCE\n1,1,\"1,000\"\n", "_EXPIRIENCE is \"1,000\"")]
    [InlineData("ID,_LEVEL\n1,1,5\n", "a column without a name")]
    [InlineData("ID,_LEVEL,_EXPIRIENCE\n1,5,5\n2,4,5\n", "levels go up")]
    public void A_tab_that_does_not_fit_changes_nothing(string tab, string problem)
    {
        Open(tab);
        Assert.Contains(problem, Assert.ThrowsAny<Exception>(() => Asset<GoogleSheetsLoadFromWWW>("LEVELS").DEBUG_Invoke()).Message);
        // Rows read before the bad one must leave no trace either: the file, MaxLevel and the two
        // old steps stay as loaded.
        Assert.Equal(Things, Yaml);
        Assert.Equal(0, Asset<ProgressionSO>("LEVELS").MaxLevel);
        Assert.Equal([5UL, 7UL], Asset<ProgressionSO>("LEVELS").ProgressionData.Select(row => row.expirience));
    }

    /// <summary>The game's own table: somebody changes a number and adds a level, and the player grows by it.</summary>
    [Fact]
    public void The_player_grows_by_the_table_that_was_brought_in()
    {
        _folder = Written.Folder(("x.yaml", ""));
        foreach (var file in Directory.EnumerateFiles(Content.FindFolder(), "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(_folder, Path.GetRelativePath(Content.FindFolder(), file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
        Assert.Empty(Content.Load(_folder));
        var (yaml, csv) = (Path.Combine(_folder, "player/player.yaml"), Path.Combine(_folder, "tables/GROWTH/PLAYER.csv"));
        var before = File.ReadAllLines(yaml);
        Asset<GoogleSheetsLoadFromWWW>("PLAYER").DEBUG_Invoke();
        Assert.Equal(before, File.ReadAllLines(yaml));
        var steps = File.ReadAllText(Path.Combine(_folder, "tables/tables.yaml"));
        Asset<GoogleSheetsLoadFromWWW>("HEALTH").DEBUG_Invoke();
        Assert.Equal(steps, File.ReadAllText(Path.Combine(_folder, "tables/tables.yaml")));

        // Replace does nothing if it finds no match, so this depends on level 2 being 60 and 20 in
        // the game's table, and on the file ending in a line break.
        File.WriteAllText(csv, File.ReadAllText(csv).Replace("2,2,60,20", "2,2,45,\"25,5\"") + "11,11,6000,20\n");
        Asset<GoogleSheetsLoadFromWWW>("PLAYER").DEBUG_Invoke();
        Assert.Equal(
            ["  maxLevel: 11", "    2: {expirience: 45, parameters: {HEALTH: 25.5}}", "    11: {expirience: 6000, parameters: {HEALTH: 20}}"],
            File.ReadAllLines(yaml).Except(before));
        Assert.Equal(before.Length + 1, File.ReadAllLines(yaml).Length);

        SceneObject.Create("Bus").Add<GameEventsSystem>();
        PlayerData.ReinitSaveData(new());
        var player = Units.Instance.CurrentUnit = new Unit(Asset<UnitSO>("PLAYER"), "PLAYER", register: true);
        ProgressionSystem.AddExpirience(player, 45 + 60, withBonuses: true);
        // The half in 125.5 fits the 25.5 brought in; the old 20 would give none.
        Assert.Equal(125.5f, player.Stats.GetResultValue(Asset<BaseParameterSO>("HEALTH"), BaseParameterValueType.CURRENT));
    }
}
