/** Marks the first instalment. */
export const BNPL_COLOR = '#FF8000';
/** The same colour for text, with enough contrast to be readable. */
export const BNPL_TEXT_COLOR = '#B85C00';

/** The heights of a progress bar. */
export const PROGRESS_BAR_SIZES = {xs: 2, s: 4, m: 8, l: 12, xl: 16} as const;
export type ProgressBarSize = keyof typeof PROGRESS_BAR_SIZES;

export const MIN_ACTIVE_PROGRESSBAR_WIDTH = 91;
