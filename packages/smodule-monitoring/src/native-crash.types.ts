/**
 * The shape of a function that takes no arguments and hands nothing back.
 */
export type CrashNatively = () => void;
