import type {Env} from '@lmco/core-runtime';
import {selectShelvesFromEnv} from '@lmco/smodule-shelves';
import {moduleId, storesJobs} from './ids';
import type {Job} from './jobs';
import {selectJobs} from './state';

/** The one instance lives as long as the app. */
export const spawnStoresJobs = () => storesJobs.spawn();

export const makeSharedStoreJobs = () => ({
  id: moduleId,
  run: (resolve: () => void): void => {
    void spawnStoresJobs();
    resolve();
  },
});

/** The categories that the main page shows now. */
export const selectShownTabsFromEnv = (env: Pick<Env, 'state'>): readonly Job[] => {
  const state = storesJobs.read(env);
  return state ? selectJobs(state) : [];
};

export const envPicker = {
  /** How the category with which a list was opened is called; nothing for a list of all shops. */
  getJobTitle: (env: Pick<Env<{readonly storeType: string}>, 'state' | 'flags'>): string =>
    selectShelvesFromEnv(env)?.storeLabels.find(({code}) => code === env.flags.storeType)?.title ?? '',
};
