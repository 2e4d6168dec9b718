/*
 * Names two opposite choices; SHOW, being 0, is the default.
 */
namespace GAME.PRESENTATION.UI;

public enum ShowHideType { SHOW, HIDE }
