import type {Effects, Env} from '@lmco/core-runtime';
import {createReactionWithDeps, disposeReaction, waitUntil} from '@lmco/core-runtime';
import {noop} from '@lmco/core-utils';
import {effects} from './effects';
import {pushNotifications, remoteNotificationModuleId} from './ids';
import {msgs} from './messages';
import {pushPlatform} from './platform';
import type {TokenListener} from './state';

export const spawnPushNotifications = pushNotifications.spawn;

export const getRemoteMsgTokenFromEnv = (env: Pick<Env, 'state'>): string | undefined =>
  pushNotifications.read(env)?.data.remoteMsgToken;

export const publicPushNotificationsApi = {
  /** Tells the asking instance of pushes that come while the app runs, until it ends or doesn't want to hear more. */
  addRemoteMsgListener: effects.addRemoteMsgListener,
  removeRemoteMsgListener: effects.removeRemoteMsgListener,
  getRemoteMsgTokenFromEnv,
  /** Tells the present token, and each new one. */
  addTokenChangeListener: (listener: TokenListener): Effects =>
    pushNotifications.send(msgs.addTokenListener(listener)),
};

export const publicPushPermissionApi = {
  /** Whether this device can have notifications at all: a browser can't. */
  isSupported: pushPlatform.isSupported,
  read: effects.readPermission,
  /** Only for a press. Asks the system's question; whoever has refused it is led to the phone's settings. */
  turnOn: effects.turnOn,
};

/** For code that isn't a module. */
export const deprecatedPushNotificationsApi = {
  onTokenRefresh: (listener: (token: string) => void): (() => void) => {
    const state = pushNotifications.find()?.state;
    if (!state) return noop;
    let known: string | undefined;
    const reaction = createReactionWithDeps(() => {
      const {remoteMsgToken: token} = state.get().data;
      if (token && token !== known) listener(token);
      known = token;
    }, [state.id]);
    return () => disposeReaction(reaction);
  },
};

/** Who waits for it learns whether the service has come up. It must hold up nothing else. */
export const makeSpawnSharedPushNotifications = () => ({
  id: remoteNotificationModuleId,
  run: (resolve: () => void, reject: (error: unknown) => void): void => {
    spawnPushNotifications()
      .then(([, handle]) => waitUntil(handle, ({type}) => type !== 'INITIALIZING'))
      .then(
        () => resolve(),
        cause => reject(new Error("couldn't make push notifications module", {cause})),
      );
  },
});
