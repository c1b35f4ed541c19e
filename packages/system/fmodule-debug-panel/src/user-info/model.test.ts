import {createStore} from '@lmco/core-models';
import {expect, it, vi} from 'vitest';
import {createDebugUserInfoModelEffects, createDebugUserInfoModelFactory} from './model';

const start = (backendUserUuid: string | null) => {
  const stop = vi.fn();
  let tellToken!: (token: string) => void;
  let tellAuth!: (isAuthorized: boolean) => void;
  let tellId!: (userId: string | null) => void;
  const authService = {
    isAuthorized: () => backendUserUuid !== null,
    onAuthChange: (listener: typeof tellAuth) => {
      tellAuth = listener;
      return stop;
    },
  };
  const userIdService = {
    getUserId: () => backendUserUuid,
    onUserIdChanged: (listener: typeof tellId) => {
      tellId = listener;
      return stop;
    },
  };
  const remoteNotificationService = {
    onTokenRefresh: (listener: typeof tellToken) => {
      tellToken = listener;
      return stop;
    },
  };
  const analyticsClient = {getAnonymousId: () => 'anonymous', getTraits: () => ({userId: 'of analytics'})};
  const {init, update} = createDebugUserInfoModelFactory(
    createDebugUserInfoModelEffects({remoteNotificationService, authService, userIdService}),
    {analyticsClient, authService, userIdService},
  )();
  const {state, dispose} = createStore(init, update);
  return {data: () => state.deref().data, dispose, stop, tellToken, tellAuth, tellId};
};

it('prefers the user id of the server to that of analytics', () => {
  expect(start('backend').data()).toMatchObject({anonymousId: 'anonymous', userId: 'backend'});
  expect(start(null).data()).toMatchObject({userId: 'of analytics', isAuthorized: false});
});

it('follows who is signed in until it is disposed', () => {
  const info = start('backend');
  info.tellToken('push');
  info.tellId(null);
  info.tellAuth(false);
  expect(info.data()).toEqual({
    anonymousId: 'anonymous',
    userId: 'backend',
    backendUserUuid: undefined,
    isAuthorized: false,
    remoteNotificationsToken: 'push',
  });
  info.tellId('next');
  expect(info.data()).toMatchObject({userId: 'next', backendUserUuid: 'next'});
  info.dispose();
  expect(info.stop).toHaveBeenCalledTimes(3);
});
