/** The width of every bubble. */
export const TooltipWidth = 220;
/** Half the side of the arrow's square. */
export const TooltipArrowSize = 8;

/** A card's pointer: the side of its square, and how deep it sinks into the card. */
export const POINTER_SIZE = 32;
export const POINTER_HEIGHT_CORRECTION = 8;
