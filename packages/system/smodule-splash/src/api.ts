import {convertSignalToAtom, derivedAtom} from '@lmco/core-models';
import {splash} from './module';

export const spawnSplashModule = splash.spawn;

export const publicSplashApi = {
  shown: () => splash.send('show'),
  hide: () => splash.send('hide'),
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
