import {lateModule} from '@lmco/core-runtime';
import type {NoParams} from '@lmco/smodule-navigation';
import type {Msg} from './messages';
import type {Flags, State} from './state';

export const JOBS_MODAL = 'JobsModal';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [JOBS_MODAL]: NoParams;
  }
}

/** Storage key of the store categories of each address. */
export const CACHE_KEY = 'smodule-stores-jobs/STORE_LABELS';

export const storesJobs = lateModule<Msg, State, Flags | undefined>('stores-jobs', 'smodule');
export const {moduleId, id: instanceModuleId} = storesJobs;
