namespace GAME.CORE;

/// <summary>The names of what is handed about in a <see cref="Structure"/> and that the content doesn't choose.</summary>
public static class StructureKey
{
    // Windows and their rows
    public const string DATA = "DATA"; // whatever a window was opened with
    public const string SELF = "SELF"; // what the row or slot itself shows
    public const string HEADER = "HEADER";
    public const string TITLE = "TITLE";
    public const string DESCRIPTION = "DESCRIPTION";
    public const string TEXT = "TEXT";
    public const string NAME = "NAME";
    public const string ICON = "ICON";
    public const string VALUE = "VALUE";
    public const string MIN = "MIN";
    public const string MAX = "MAX";
    public const string MAX_STACK = "MAX_STACK"; // how much one stack takes
    public const string CALLBACKACTION = "CALLBACKACTION"; // takes the answer
    public const string OKCANCELTYPE = "OKCANCELTYPE";

    // Graphs
    public const string PARENT = "PARENT"; // the top graph of a run
    public const string GAMEBEHAVIOUR_TREE = "GAMEBEHAVIOUR_TREE"; // the component that runs it, so also the next three
    public const string QUESTTREE = "QUESTTREE";
    public const string DIALOGUE_TREE = "DIALOGUE_TREE";
    public const string CUTSCENE_TREE = "CUTSCENE_TREE";
    public const string DIALOGUE = "DIALOGUE"; // the record of what was said
    public const string COUNTER_1 = "COUNTER_1";
    public const string SAVE_COUNTER_MAX_1 = "SAVE_COUNTER_MAX_1";

    // Units
    public const string WORLDUNIT = "WORLDUNIT"; // the body that a behaviour tree moves
    public const string WORLD_UNIT = "WORLD_UNIT"; // the player's body, for windows and the flow of the game
    public const string UNIT = "UNIT"; // a unit, with a body or without
    public const string UNITSO = "UNITSO";
    public const string LEFT_UNIT = "LEFT_UNIT"; // the player in a trade
    public const string RIGHT_UNIT = "RIGHT_UNIT"; // whom the player trades with
    public const string ENEMY_UNIT = "ENEMY_UNIT";
    public const string BASE = "BASE"; // a parameter's own value
    public const string BASE_TEMP = "BASE_TEMP"; // what is added to it for a time
    public const string CURRENT = "CURRENT"; // what is left of it now
    public const string CURRENT_TEMP = "CURRENT_TEMP";
    public const string PROPERTYS = "PROPERTYS";
    public const string BUFFDEBUFF = "BUFFDEBUFF";
    public const string WORLDBONUSSO = "WORLDBONUSSO";
    public const string SPECIALIZATION = "SPECIALIZATION";
    public const string SPECIALIZATION_DATA = "SPECIALIZATION_DATA";
    public const string PROGRESSION = "PROGRESSION"; // a specialization's steps
    public const string UNIT_EXPIRIENCE_DATA = "UNIT_EXPIRIENCE_DATA"; // the event that told of it, so also the next
    public const string SPECIALIZATION_EXPIRIENCE_DATA = "SPECIALIZATION_EXPIRIENCE_DATA";

    // Skills
    public const string SOURCE = "SOURCE"; // who uses the skill
    public const string TARGETS = "TARGETS";
    public const string MAINTARGET = "MAINTARGET"; // the one that the user chose
    public const string MAX_TARGETS = "MAX_TARGETS";
    public const string DISTANCE = "DISTANCE";
    public const string CALCULATIONRESULT = "CALCULATIONRESULT"; // the latest hits
    public const string PARENT_SKILL = "PARENT_SKILL"; // the skill that began this one, and what it handed on
    public const string PARENT_STATS = "PARENT_STATS";
    public const string PARENT_TARGETS = "PARENT_TARGETS";
    public const string PARENT_TARGET = "PARENT_TARGET";
    public const string PARENT_ID = "PARENT_ID";
    public const string PARENT_DATA = "PARENT_DATA";
    public const string SUB_SKILL = "SUB_SKILL_{0}"; // a skill that this one began and remembers by its number
    public const string POSITION_1 = "POSITION_1"; // a saved place

    // Items, trade and crafting
    public const string ITEM_CONTAINER = "ITEM_CONTAINER"; // a stack
    public const string ITEMS = "ITEMS"; // several stacks
    public const string CHOSEN = "CHOSEN"; // the stack that was brought together with the window's own
    public const string GENERATED_ITEM = "GENERATED_ITEM";
    public const string ITEM_USE_TYPE = "ITEM_USE_TYPE";
    public const string EQUIPMENT_SLOT = "EQUIPMENT_SLOT";
    public const string STORAGE_SO = "STORAGE_SO";
    public const string STASH = "STASH";
    public const string PLAYER = "PLAYER"; // who trades
    public const string TRADER = "TRADER"; // with whom
    public const string TYPE = "TYPE"; // buying or selling
    public const string PRICE = "PRICE"; // a number, or a whole price in a trade
    public const string PRICE_STRUCT = "PRICE_STRUCT"; // a whole price
    public const string PRICE_PERCENT = "PRICE_PERCENT";
    public const string CRAFTSO = "CRAFTSO"; // a crafting station
    public const string GROUPSO = "GROUPSO"; // a group of recipes
    public const string CRAFTSCHEME = "CRAFTS\u0421HEME"; // the recipe of a row; its seventh letter is a Cyrillic one
    public const string CRAFT_SCHEME = "CRAFT_SCHEME"; // the recipe just learned

    // Rewards and purchases
    public const string REWARD = "REWARD";
    public const string REWARD_DATA = "REWARD_DATA"; // what was given, for the window that shows it
    public const string REWARDINFO = "REWARDINFO";
    public const string REWARDS_LIST_1 = "REWARDS_LIST_1";
    public const string REWARD_ADD_TYPE = "REWARD_ADD_TYPE";
    public const string PREMIUM_ITEM = "PREMIUM_ITEM"; // what is offered
    public const string PREMIUMITEM = "PREMIUMITEM"; // what is being bought
    public const string RESULT = "RESULT"; // whether it was paid
    public const string PRODUCT = "PRODUCT"; // the record of the purchase
    public const string PRODUCT_ID = "PRODUCT_ID";
    public const string TRANSACTION_ID = "TRANSACTION_ID";
    public const string CURRENCY = "CURRENCY";
    public const string RESOURCES = "RESOURCES"; // how much of each resource was paid

    // Quests and levels
    public const string QUEST = "QUEST";
    public const string QUESTS = "QUESTS";
    public const string QUEST_OBJECT = "QUEST_OBJECT"; // the object whose component runs it
    public const string GENERATORS = "GENERATORS";
    public const string TIMEDVALUE = "TIMEDVALUE";
    public const string GAME_QUEST_EVENT = "GAME_QUEST_EVENT";
    public const string EVENT_STAGE_INDEX = "EVENT_STAGE_INDEX";
    public const string EVENT_VALUE = "EVENT_VALUE"; // the score
    public const string ACHIEVEMENTSO = "ACHIEVEMENTSO";
    public const string LEVEL = "LEVEL";
    public const string LEVELSO = "LEVELSO";
    public const string HIDDEN_LEVEL = "HIDDEN_LEVEL";
    public const string PROLOGUE = "PROLOGUE"; // being there says it all

    // Other players
    public const string NETWORK_FRIEND_PROFILE = "NETWORK_FRIEND_PROFILE";
    public const string RECIEVER = "RECIEVER";
    public const string MAIL = "MAIL";
    public const string CLAN = "CLAN";
    public const string LEADERBOARD_ID = "LEADERBOARD_ID";
    public const string GameVersion = "GameVersion"; // written like this by the server, so also the next two
    public const string LastUpdateTime = "LastUpdateTime";
    public const string Data = "Data";
}
