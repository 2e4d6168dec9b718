namespace ENGINE.DRAWING;

public enum FontWeight { THIN, LIGHT, REGULAR, MEDIUM, SEMI_BOLD, BOLD }
