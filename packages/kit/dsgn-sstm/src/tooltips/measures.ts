/** The width of all tooltips, in points. */
export const TooltipWidth = 220;
/** Half the side of the arrow's square, in points. */
export const TooltipArrowSize = 8;

/** The side of the pointer's square, and how much of it the card covers, in points. */
export const POINTER_SIZE = 32;
export const POINTER_HEIGHT_CORRECTION = 8;
