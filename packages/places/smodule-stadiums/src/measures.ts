/** Of the banner; whoever places it keeps its room. */
export const FOOD_AT_THE_STADIUM_HEIGHT = 96;
