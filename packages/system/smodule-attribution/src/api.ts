import type {Spawned} from '@lmco/core-runtime';
import {getSupervisor} from '@lmco/core-runtime';
import {moduleId} from './ids';
import type {Msg} from './messages';
import {moduleDefinition} from './module';
import type {State} from './state';

export const spawnAdjustModule = (flags?: unknown): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleDefinition, flags);

/** The start never waits for the attribution service. */
export const makeSpawnAdjustModule = (flags?: unknown) => ({
  id: moduleId,
  run: (resolve: () => void): void => {
    spawnAdjustModule(flags);
    resolve();
  },
});
