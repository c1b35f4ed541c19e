export type CrashNatively = () => void;
