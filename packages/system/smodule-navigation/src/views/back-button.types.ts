/** Blocks the phone's back button until the returned function is called. */
export type BlockBackButton = () => () => void;
