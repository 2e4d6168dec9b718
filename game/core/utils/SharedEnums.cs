namespace GAME.UTILS;

// Choices that content, graph nodes and components of several subsystems share. The numbers are stored.

/// <summary>When a component starts by itself.</summary>
public enum InitializeType { NONE, ON_AWAKE, ON_START }

/// <summary>DEBUG writes trace lines and never changes what happens.</summary>
public enum ModeType { NORMAL, DEBUG }

public enum AddRemoveType { ADD, REMOVE }
public enum SetUnsetType { SET, UNSET }
public enum EnableDisableType { ENABLE, DISABLE }
public enum SpawnDespawnType { SPAWN, DESPAWN }
public enum SaveLoadType { SAVE, LOAD }
public enum GamePauseUnpauseType { PAUSE, UNPAUSE }
public enum SpawnType { SELF, SOURCE, TARGET }
public enum PopupType { UI, WORLD }
public enum TimeConditionType { SINGLE_TIME, REPEAT_TIME, REPEAT_ALWAYS, WHILE_DO, DO_AFTER }
public enum PrimitiveValueType { BOOL, FLOAT, INT, STRING }
public enum VectorElementType { X, Y, Z, W }
public enum SettingValueType { BOOL, INT, FLOAT, STRING }
