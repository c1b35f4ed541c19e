import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {publicAuthApi} from '@lmco/smodule-auth';
import {readAnswer} from '@lmco/smodule-http';
import {makeCloseScreenEffect} from '@lmco/smodule-navigation';
import type {NotificationConsentsFlags} from '@lmco/smodule-notifications';
import {NOTIFICATION_CONSENTS_SCREEN_NAME, publicNotificationsApi} from '@lmco/smodule-notifications';
import {publicPushPermissionApi} from '@lmco/smodule-push-notifications';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {ConsentChange} from '../server';
import {requestChange, requestConsents} from '../server';
import {t} from '../texts';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {ReadyData, State} from './state';
import {getChangedConsents, isPushConsentEnabled, toChange} from './state';

type ConsentsEnv = Env<NotificationConsentsFlags>;

const load = ({id}: ConsentsEnv): Update<State> =>
  pair({type: 'Loading'}, requestConsents({moduleId: id, resultMsg: msgs.receiveConsents.type}));

export const init = (env: ConsentsEnv): Update<State> => {
  const [state, request] = load(env);
  return pair(state, [
    request,
    makeWhileAliveEffect(
      publicAuthApi.subscribe(env.id, msgs.authChanged.type),
      publicAuthApi.unsubscribe(env.id),
    ),
  ]);
};

const close = () => makeCloseScreenEffect(NOTIFICATION_CONSENTS_SCREEN_NAME);

const withData = (data: ReadyData, change: Partial<ReadyData>): State => ({
  type: 'Ready',
  data: {...data, ...change},
});

const save = (changes: readonly ConsentChange[], {id}: ConsentsEnv) =>
  requestChange(changes, {moduleId: id, resultMsg: msgs.receiveSaveConsents.type});

export const update = makeUpdate<State, Msg, ConsentsEnv>({
  backPress: state => pair(state, close()),
  authChanged: state => pair(state, close()),

  refetchConsents: (_, _data, env) => load(env),
  receiveConsents: (_, answer): Update<State> => {
    const read = readAnswer(answer);
    if (!read.ok) return next({type: 'Error', data: {error: answer.ok ? undefined : answer.error}});
    const {title, description, consents} = read.success;
    return next({
      type: 'Ready',
      data: {
        title,
        description,
        consents: consents.map(consent => ({
          ...consent,
          status: {init: consent.status, current: consent.status},
        })),
        isSaving: false,
      },
    });
  },

  changeStatus: (state, channel) =>
    state.type === 'Ready' && !state.data.isSaving
      ? next(
          withData(state.data, {
            consents: state.data.consents.map(consent =>
              consent.systemName === channel
                ? {...consent, status: {...consent.status, current: !consent.status.current}}
                : consent,
            ),
          }),
        )
      : next(state),

  saveConsents: (state, _, env) =>
    state.type !== 'Ready' || state.data.isSaving
      ? next(state)
      : pair(
          withData(state.data, {isSaving: true}),
          save(getChangedConsents(state.data.consents).map(toChange), env),
        ),
  receiveSaveConsents: (state, answer, env) => {
    if (state.type !== 'Ready') return next(state);
    const {data} = state;
    if (!answer.ok) {
      // The server may have saved the changes although the response was lost. Repeating the request is safe.
      if (answer.error.status === 0 && !data.isRetry)
        return pair(withData(data, {isRetry: true}), save(answer.error.extra, env));
      return pair(
        withData(data, {isSaving: false, isRetry: false}),
        publicSnackbarApi.showSnackbar({text: t('snackbar.errorSave')}),
      );
    }
    const consents = data.consents.map(consent => {
      const {current} = consent.status;
      return {...consent, status: {init: current, current}};
    });
    return pair(withData(data, {consents, isSaving: false, isRetry: false}), [
      publicSnackbarApi.showSnackbar({text: t('snackbar.successSave')}),
      publicPushPermissionApi.read({resultMsg: msgs.permissionRead.type}),
    ]);
  },
  // Hide the banner, because the server needs a day to save the consent, and the notification centre would
  // ask for it again. Only a missing permission is still worth a message.
  permissionRead: (state, permission) =>
    pair(
      state,
      state.type === 'Ready' && isPushConsentEnabled(state.data.consents) && permission !== 'granted'
        ? none()
        : publicNotificationsApi.setConsentsBannerWasClosed(),
    ),
});
