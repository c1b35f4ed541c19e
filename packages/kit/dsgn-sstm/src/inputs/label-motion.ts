/** The animation of a label between its place inside the input and above the text. */
export const WITH_TIMING_CONFIG = {duration: 150};
/** The scale of the label above the text. */
export const SCALE_RATIO = 0.85;
/** The two ends of the animation: inside the input and above the text. */
export const INPUT = [0, 1] as const;
export const LABEL_HEIGHT = 20;
