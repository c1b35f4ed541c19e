export type KeepPicturesAtHand = () => void;
