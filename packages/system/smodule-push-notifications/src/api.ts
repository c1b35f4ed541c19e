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
  /**
   * Sends pushes that arrive while the app runs to the requesting module instance, until it ends or removes
   * the listener.
   */
  addRemoteMsgListener: effects.addRemoteMsgListener,
  removeRemoteMsgListener: effects.removeRemoteMsgListener,
  getRemoteMsgTokenFromEnv,
  /** Sends the current token, and each new one. */
  addTokenChangeListener: (listener: TokenListener): Effects =>
    pushNotifications.send(msgs.addTokenListener(listener)),
};

export const publicPushPermissionApi = {
  /** Whether this device can have notifications at all. Browsers can't. */
  isSupported: pushPlatform.isSupported,
  read: effects.readPermission,
  /**
   * Call this only on a press. Shows the system's permission dialog. Customers who have refused it before are
   * led to the phone's settings.
   */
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

/**
 * Startup step that resolves or rejects when push notifications have started or failed. Nothing else should
 * wait for it.
 */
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
