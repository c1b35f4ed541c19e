import {createStore} from '@lmco/core-models';
import {withResolvers} from '@lmco/core-utils';
import type {SessionRecord} from '@lmco/smodule-session';
import {beforeEach, expect, it} from 'vitest';
import {
  createFakeAuthModelEffects,
  createFakeAuthModelFactory,
  createFakeAuthRepository,
  hasNoToken,
  isLoadingState,
  isRealToken,
  setFakeToken,
  updateFakeToken,
} from './model';

let realToken: string | null;
let tellAuth: (isAuthorized: boolean) => void;
let answer: (isValid: boolean) => Promise<void>;
const fakeAuthRepository = createFakeAuthRepository();

const start = () => {
  const authService = {
    getToken: () => realToken,
    onAuthChange: (listener: typeof tellAuth) => {
      tellAuth = listener;
      return () => {};
    },
  };
  const checkAccessToken = (token: string) => {
    const {promise, resolve} = withResolvers<SessionRecord>();
    answer = async isValid =>
      resolve({accessToken: `${token} of the service`, expiresAt: new Date(), isValid});
    return promise;
  };
  const effects = createFakeAuthModelEffects({checkAccessToken, authService});
  const {init, update} = createFakeAuthModelFactory(effects, {fakeAuthRepository, authService})();
  const {state, dispatch} = createStore(init, update);
  return {state: state.deref, dispatch};
};

beforeEach(() => {
  realToken = 'real';
  fakeAuthRepository.fakeAccessToken(null);
});

it('accepts a token that the server confirms, in the form that the server returns', async () => {
  const {state, dispatch} = start();
  dispatch(setFakeToken('bad'));
  expect([isLoadingState(state()), isRealToken(state(), 'real')]).toEqual([true, true]);
  await answer(false);
  expect([isLoadingState(state()), isRealToken(state(), 'real')]).toEqual([false, true]);

  dispatch(setFakeToken('good'));
  await answer(true);
  expect(state().data).toEqual({token: 'good of the service', mark: 'fake'});
  expect(fakeAuthRepository.fakeAccessToken()).toBe('good of the service');
  // The page may be opened again later.
  expect(start().state().data.mark).toBe('fake');

  dispatch(updateFakeToken(null));
  expect(state().data).toEqual({token: 'real', mark: 'real'});
});

it('drops the fake token when the session ends', () => {
  fakeAuthRepository.fakeAccessToken('fake');
  const {state} = start();
  realToken = null;
  tellAuth(false);
  expect([isRealToken(state()), hasNoToken(state())]).toEqual([true, true]);
  expect(fakeAuthRepository.fakeAccessToken()).toBeNull();
});
