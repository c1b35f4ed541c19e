import type {Spawned} from '@lmco/core-runtime';
import {getSupervisor} from '@lmco/core-runtime';
import {regAnonymousIdWatcher} from '@lmco/smodule-analytics';
import {attribution, moduleId} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {State} from './state';

export const spawnAdjustModule = (flags?: unknown): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleDefinition, flags);

/** Startup step that doesn't wait for the attribution service. */
export const makeSpawnAdjustModule = (flags?: unknown) => ({
  id: moduleId,
  run: (resolve: () => void): void => {
    spawnAdjustModule(flags);
    // After signing out, nothing may tell who was signed in before.
    regAnonymousIdWatcher(() => attribution.send(msgs.anonymousIdChanged()));
    resolve();
  },
});
