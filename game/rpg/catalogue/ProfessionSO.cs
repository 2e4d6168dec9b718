using ENGINE.DRAWING;

namespace GAME.RPG.UNIT.PROFESSIONS
{
    /// <summary>What somebody does for a living.</summary>
    public sealed class ProfessionSO : LocalizationSO
    {
        Sprite? _icon;
        List<ProfessionPerkSO> _perks = [];

        public Sprite? Icon => _icon;
        public List<ProfessionPerkSO> Perks => _perks;

        public static ProfessionSO? Get(string SOID) => GameResources.GetData<ProfessionSO>(SOID);
    }

    /// <summary>What somebody learns in a profession, one after the other.</summary>
    public sealed class ProfessionPerkSO : LocalizationSO
    {
        Sprite? _icon;
        ProfessionPerkSO? _parent;

        public Sprite? Icon => _icon;
        public ProfessionPerkSO? Parent => _parent;
    }
}

namespace GAME.RPG.UNIT
{
    /// <summary>The professions that somebody begins with.</summary>
    public sealed class GeneratedProfessionSO : ENGINE.CONTENT.Asset
    {
        public sealed class GeneratedProfessionData
        {
            public PROFESSIONS.ProfessionSO professionSO = null!;
        }

        List<GeneratedProfessionData> _data = [];

        public List<GeneratedProfessionData> Data => _data;
    }
}
