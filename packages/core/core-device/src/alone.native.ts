import type {WithTabLock} from './alone.types';

/** Phones have no browser tabs, so the work runs at once. */
export const withTabLock: WithTabLock = (_, work) => work();
