export const LOGO_SIZE = 72;
export const SMALL_LOGO_SIZE = 64;
/** Windows up to this width are narrow. */
export const SCREEN_WIDTH_BREAKPOINT = 320;
export const GOAL_VARIANT_BANNER_HEIGHT = 100;
