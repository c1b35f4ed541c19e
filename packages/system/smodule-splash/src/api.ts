import {convertSignalToAtom, derivedAtom} from '@lmco/core-models';
import {splash} from './module';

export const spawnSplashModule = splash.spawn;

export const publicSplashApi = {
  shown: () => splash.send('show'),
  hide: () => splash.send('hide'),
};

/** For code outside of update functions. */
export const SplashModule = {
  show: (): void => spawnSplashModule()[1].dispatch('show'),
  hide: (): void => spawnSplashModule()[1].dispatch('hide'),
};

/** The state that the view of the splash screen uses. */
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
