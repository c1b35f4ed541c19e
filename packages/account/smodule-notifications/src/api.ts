import type {Env, StateProvider} from '@lmco/core-runtime';
import {makeDispatchEffect} from '@lmco/core-runtime';
import {notifications, notificationsInstanceId} from './ids';
import {msgs} from './messages';

export const publicNotificationsApi = {
  /** Something has been read, or has come. */
  requestUnreads: (failureMsgType?: string) =>
    makeDispatchEffect(msgs.requestUnreads(), notificationsInstanceId, failureMsgType),
  setConsentsBannerWasClosed: () => notifications.send(msgs.closeConsentsBanner()),
};

export const getConsentsBannerWasClosedFromEnv = (env: Pick<Env, 'state'>): boolean | undefined =>
  notifications.read(env)?.data.isConsentsBannerWasClosed;

export const getConsentsBannerWasClosedFromProvider = (provider: StateProvider): boolean | undefined =>
  notifications.read(provider)?.data.isConsentsBannerWasClosed;

/** The step of the start that begins the service. Nobody waits for it. */
export const makeSharedNotifications = () => ({
  id: notificationsInstanceId,
  run: (resolve: () => void): void => {
    void notifications.spawn();
    resolve();
  },
});
