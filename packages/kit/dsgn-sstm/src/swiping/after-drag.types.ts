/** Call this when a drag ends, so that it doesn't count as a press on the element below the pointer. */
export type SwallowClick = () => void;
