using System.Globalization;
using ENGINE;
using ENGINE.CONTENT;

namespace GAME.GOOGLE;

/// <summary>
/// Brings a tab into a table of levels, or of one number's steps, and saves that to its file. All rows are read before any is
/// replaced.
/// </summary>
public sealed class GoogleSheetsLoadFromWWW : BaseSO
{
    public enum LoadDataType { BASE_PARAMETER_PROGRESSION, PROGRESSION_SO }

    const string Level = "_LEVEL", Expirience = "_EXPIRIENCE", StepValue = "_VALUE", Parameter = "_PARAMETER";

    /// <summary>With a number behind them, which says what amount belongs to which currency.</summary>
    const string PriceType = "_PRICE_SV", PriceValue = "_PRICE_V";

    LoadDataType _loadDataType;
    GoogleSheetTableSO? _googleSheetTableSO;
    BaseParameterProgressionSO? _baseParameterProgressionSO;
    ProgressionSO? _progressionSO;

    public static GoogleSheetsLoadFromWWW? Get(ProgressionSO progressionSO) =>
        GameResources.GetResourceList<GoogleSheetsLoadFromWWW>().Find(loader => BaseSO.IsEqual(loader._progressionSO, progressionSO));

    public void DEBUG_Invoke() => ExecuteLoad();

    public void ExecuteLoad()
    {
        switch (_loadDataType)
        {
            case LoadDataType.PROGRESSION_SO:
                Load_Progression();
                break;
            case LoadDataType.BASE_PARAMETER_PROGRESSION:
                Load_BaseParameterProgression();
                break;
        }
    }

    public void Load_BaseParameterProgression()
    {
        if (_googleSheetTableSO is null || _baseParameterProgressionSO is not { } target)
            return;
        var (steps, earlier) = (ReadRows(_googleSheetTableSO, ReadStep), target.Data.ToList());
        Put(steps);
        Save(target, () => Put(earlier), "data");

        void Put(List<BaseParameterProgressionSO.BaseParameterProgressionStruct> rows)
        {
            target.Data.Clear();
            target.Data.AddRange(rows);
        }
    }

    public void Load_Progression()
    {
        if (_googleSheetTableSO is null || _progressionSO is not { } target)
            return;
        var (levels, earlier, earlierMost) = (ReadRows(_googleSheetTableSO, ReadLevel), target.ProgressionData.ToList(), target.MaxLevel);
        Put(levels, levels.Count);
        target.FillRequiredItems();
        Save(target, () => Put(earlier, earlierMost), "maxLevel", "progressionData");
        Log.Info($"Table {target.ID} pulled from google!");

        void Put(List<ProgressionStruct> rows, int maxLevel)
        {
            target.ProgressionData.Clear();
            target.ProgressionData.AddRange(rows);
            target.MaxLevel = maxLevel;
        }
    }

    /// <summary>Names a currency. Its amount stands in a later column with the same number.</summary>
    public void ConvertPriceTypeData(PriceStruct price, GoogleSheetTableRow.ValuePair pair)
    {
        var index = IndexOf(pair, PriceType);
        if (!string.IsNullOrEmpty(pair.value) && GameResources.LoadResourceByTypeWithID<SavedValueSO>(pair.value) is { } currency && price.GetCurrencyStruct(currency) is null)
            price.Currency.Add(new(currency, 0, index));
    }

    public void ConvertPriceValueData(PriceStruct price, GoogleSheetTableRow.ValuePair pair)
    {
        if (price.GetCurrencyStruct(IndexOf(pair, PriceValue)) is { } line)
            line.value = Number<ulong>(pair);
    }

    public GeneratedBaseParameter? ConvertParameterData(GoogleSheetTableRow.ValuePair pair)
    {
        var name = pair.columnName!.Replace(Parameter, "");
        var number = Number<float>(pair);
        if (name.Length == 0)
            return null;
        if (Enum.GetNames<BaseParameterType>().Contains(name) && BaseParameterSO.GetByType(Enum.Parse<BaseParameterType>(name)) is { } parameterSO)
            return new(parameterSO, new(number));
        Log.Info($"Parsing parameter ID {name} is not reayable!");
        return null;
    }

    /// <summary>What can't be saved is taken back: the game couldn't start with it.</summary>
    static void Save(BaseSO target, Action takeBack, params string[] fields)
    {
        try
        {
            Content.Save(target, fields);
        }
        catch
        {
            takeBack();
            throw;
        }
    }

    static List<T> ReadRows<T>(GoogleSheetTableSO table, Func<GoogleSheetTableRow, T> read)
    {
        table.Init();
        table.PullTable();
        return table.GetRowKeys().ConvertAll(key =>
        {
            try
            {
                return read(table.ReadRow(key)!);
            }
            catch (FormatException failure)
            {
                throw new FormatException($"{table.TableName}, row {key}: {failure.Message}", failure);
            }
        });
    }

    BaseParameterProgressionSO.BaseParameterProgressionStruct ReadStep(GoogleSheetTableRow row)
    {
        var step = new BaseParameterProgressionSO.BaseParameterProgressionStruct();
        foreach (var pair in FilledOf(row))
            if (pair.columnName == Level)
                step.level = Number<int>(pair with { value = row.Key });
            else if (pair.columnName == Expirience)
                step.expirience = Number<ulong>(pair);
            else if (pair.columnName == StepValue)
                step.value = Number<float>(pair);
            else
                ReadPrice(step.price, pair);
        return step;
    }

    ProgressionStruct ReadLevel(GoogleSheetTableRow row)
    {
        var (level, others) = (new ProgressionStruct(), "");
        foreach (var pair in FilledOf(row))
            if (pair.columnName == Level)
                level.level = Number<int>(pair);
            else if (pair.columnName == Expirience)
                level.expirience = Number<ulong>(pair);
            else if (!ReadPrice(level.price, pair))
            {
                if (pair.columnName!.Contains(Parameter) && ConvertParameterData(pair) is { } parameter)
                    level.parameters.Add(parameter);
                others += $"({pair.columnName}  {pair.value}) ";
            }
        Log.Info($"{row.Key} = {others}");
        return level;
    }

    static IEnumerable<GoogleSheetTableRow.ValuePair> FilledOf(GoogleSheetTableRow row)
    {
        foreach (var pair in row.Values)
            if (!string.IsNullOrEmpty(pair.value))
                yield return !string.IsNullOrEmpty(pair.columnName) ? pair : throw new FormatException($"\"{pair.value}\" stands in a column without a name.");
    }

    /// <summary>Whether the column is part of a price.</summary>
    bool ReadPrice(PriceStruct price, GoogleSheetTableRow.ValuePair pair)
    {
        if (pair.columnName!.Contains(PriceType))
            ConvertPriceTypeData(price, pair);
        else if (pair.columnName.Contains(PriceValue))
            ConvertPriceValueData(price, pair);
        else
            return false;
        return true;
    }

    static int IndexOf(GoogleSheetTableRow.ValuePair pair, string kind) => Number<int>(pair with { value = pair.columnName!.Replace(kind + "_", "") });

    /// <summary>Table programs write one and a half as 1.5 or 1,5, as their country does. A whole number has no mark, so that 1,000 isn't 1.</summary>
    static T Number<T>(GoogleSheetTableRow.ValuePair pair) where T : struct, INumber<T>
    {
        var isWhole = typeof(T) != typeof(float);
        return T.TryParse(isWhole ? pair.value : pair.value!.Replace(',', '.'), isWhole ? NumberStyles.Integer : NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && T.IsFinite(number)
            ? number : throw new FormatException($"{pair.columnName} is \"{pair.value}\", which is no {(isWhole ? "whole " : "")}number.");
    }
}
