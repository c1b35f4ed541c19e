/** Height of the banner, which its container reserves. */
export const FOOD_AT_THE_STADIUM_HEIGHT = 96;
