import {convertSignalToAtom, derivedAtom} from '@lmco/core-models';
import type {Spawned} from '@lmco/core-runtime';
import {getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import type {Msg, State} from './module';
import {instanceModuleId, moduleId} from './module';

export const spawnSplashModule = (): Spawned<State, Msg> =>
  getSupervisor().spawn(moduleId) as Spawned<State, Msg>;

export const publicSplashApi = {
  shown: () => makeDispatchEffect('show', instanceModuleId),
  hide: () => makeDispatchEffect('hide', instanceModuleId),
};

/** For code outside updates. */
export const SplashModule = {
  show: (): void => spawnSplashModule()[1].dispatch('show'),
  hide: (): void => spawnSplashModule()[1].dispatch('hide'),
};

/** What the splash view follows. */
export const Splash = () => {
  const [, handle] = spawnSplashModule();
  const hidden = derivedAtom(convertSignalToAtom(handle.state), state => !state.visible);
  return {
    get hidden(): boolean {
      return hidden.deref();
    },
    addListener: hidden.addListener,
    removeListener: hidden.removeListener,
    listenersCount: hidden.listenersCount,
    hide: (): void => handle.dispatch('hide'),
  };
};
