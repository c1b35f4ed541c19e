/** Animates the next layout change: moved views slide to their new positions, and new ones fade in. */
export type AnimateNextLayout = () => void;

export const NEXT_LAYOUT_MS = 300;
