using ENGINE;
using ENGINE.CONTENT;

namespace GAME.RPG.GRADE;

/// <summary>What the tiers of things are called, and which colours they have.</summary>
public sealed class GradesSO : LocalizationSO
{
    [Row("index")]
    public sealed class GradeData
    {
        /// <summary>The tier.</summary>
        public int index;
        public Color color = Color.White;
        public LocalizationTextData text = new();
    }

    List<GradeData> _gradeDataList = [];

    public List<GradeData> Grades => _gradeDataList;

    public GradeData? GetGradeData(int tier) => _gradeDataList.Find(grade => grade.index == tier);

    /// <summary>Without a grade it can't be seen.</summary>
    public Color GetColor(int tier) => GetGradeData(tier)?.color ?? default;
    public string GetText(int tier) => GetGradeData(tier)?.text.Text ?? "";
}
