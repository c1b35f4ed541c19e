import type {Alone} from './alone.types';

/** Phones have no browser tabs, so the work runs at once. */
export const alone: Alone = (_, work) => work();
