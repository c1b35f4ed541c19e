import type {Alone} from './alone.types';

/** Phones have no tabs. */
export const alone: Alone = (_, work) => work();
