namespace GAME.CORE.SAVES;

/// <summary>One step of carrying an old save over into a new one.</summary>
public abstract class SaveDataReglamentSO : BaseSO
{
    public abstract bool Execute(SaveData oldSaveData, SaveData newSaveData);
}
