export type PreloadOfflinePicture = () => void;
