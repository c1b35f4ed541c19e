import {convertSignalToAtom, subscribeToZerpV2} from '@lmco/core-models';
import {getSupervisor} from '@lmco/core-runtime';
import {moduleDefinition} from './module';
import type {State} from './state';

/** The module in the form that the model of the main screen needs. */
export const makeHereIComeStore = () => {
  const [, handle] = getSupervisor().spawn(moduleDefinition);
  return {
    state: convertSignalToAtom(handle.state),
    rawState: handle.state,
    dispatch: handle.dispatch,
    dispose: handle.dispose,
    subscribeToHereIComeZerpV2: (listener: (state: State) => void) =>
      subscribeToZerpV2(handle, state => listener(state)),
  };
};
