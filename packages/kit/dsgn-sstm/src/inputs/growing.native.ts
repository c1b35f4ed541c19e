import type {Growing} from './growing.types';

/** Phones do it by themselves. */
export const growing: Growing = undefined;
