/** How a field's label moves between its place inside the field and the one above the text. */
export const WITH_TIMING_CONFIG = {duration: 150};
/** The size of the lifted label. */
export const SCALE_RATIO = 0.85;
/** The ends of the way: at rest, and lifted. */
export const INPUT = [0, 1] as const;
export const LABEL_HEIGHT = 20;
