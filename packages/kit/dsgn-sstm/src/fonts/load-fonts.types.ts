export type LoadFonts = () => void;
