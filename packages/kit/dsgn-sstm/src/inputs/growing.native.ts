import type {Growing} from './growing.types';

/** Phones do this by default. */
export const growing: Growing = undefined;
