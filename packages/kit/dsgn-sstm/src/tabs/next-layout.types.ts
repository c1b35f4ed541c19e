/** Lets what the next layout moves glide there, and what it adds fade in. */
export type AnimateNextLayout = () => void;

export const NEXT_LAYOUT_MS = 300;
