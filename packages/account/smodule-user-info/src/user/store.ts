import type {SignalAtom} from '@lmco/core-models';
import {convertSignalToAtom} from '@lmco/core-models';
import {spawnUserInfoModule} from '../api';
import type {Msg} from '../messages';
import type {State} from '../state';

/** Gives access to the module for code that doesn't send messages. */
export type UserStore = {
  readonly state: Omit<SignalAtom<State>, 'dispose'>;
  readonly dispose: () => void;
  readonly dispatch: (message: Msg) => void;
};

export const createUserInfoModule = () => {
  const [, handle] = spawnUserInfoModule();
  const state = convertSignalToAtom(handle.state);
  const userStore: UserStore = {state, dispose: state.dispose, dispatch: handle.dispatch};
  return {Services: {userStore}, Models: {}, Screens: {}};
};
