/** To be called when a drag ends: it was no press on what lies under the pointer. */
export type SwallowClick = () => void;
