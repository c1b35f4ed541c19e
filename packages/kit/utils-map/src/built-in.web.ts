export const isMapBuiltIn = (): boolean => true;
