import type {Env, Update} from '@lmco/core-runtime';
import {makeUpdate, makeWhileAliveEffect, next, none, pair} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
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

const close = (env: ConsentsEnv) => makeCloseScreenEffect(env, NOTIFICATION_CONSENTS_SCREEN_NAME);

const withData = (data: ReadyData, change: Partial<ReadyData>): State => ({
  type: 'Ready',
  data: {...data, ...change},
});

const save = (changes: readonly ConsentChange[], {id}: ConsentsEnv) =>
  requestChange(changes, {moduleId: id, resultMsg: msgs.receiveSaveConsents.type});

const askWhetherToSave = () =>
  makeAsyncAlertEffect({
    title: t('alert.title'),
    message: t('alert.description'),
    buttons: [
      {text: t('alert.skip'), style: 'cancel', resultMsgType: msgs.backPress.type, payload: {isSure: true}},
      {text: t('alert.save'), resultMsgType: msgs.saveConsents.type, payload: {isLeaving: true}},
    ],
  });

export const update = makeUpdate<State, Msg, ConsentsEnv>({
  backPress: (state, {isSure}, env) => {
    // What is on its way can't be called back: there is nothing to ask about.
    if (state.type === 'Ready' && state.data.isSaving) return next(withData(state.data, {isLeaving: true}));
    const hasChanged = state.type === 'Ready' && getChangedConsents(state.data.consents).length > 0;
    return pair(state, hasChanged && !isSure ? askWhetherToSave() : close(env));
  },

  authChanged: (state, _, env) => pair(state, close(env)),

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
        isLeaving: false,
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

  saveConsents: (state, {isLeaving}, env) => {
    if (state.type !== 'Ready') return next(state);
    if (state.data.isSaving) return next(withData(state.data, {isLeaving}));
    return pair(
      withData(state.data, {isSaving: true, isLeaving}),
      save(getChangedConsents(state.data.consents).map(toChange), env),
    );
  },
  receiveSaveConsents: (state, answer, env) => {
    if (state.type !== 'Ready') return next(state);
    const {data} = state;
    if (!answer.ok) {
      // The answer alone may have got lost. Asked once more, the service does the same.
      if (answer.error.status === 0 && !data.isSecondTry)
        return pair(withData(data, {isSecondTry: true}), save(answer.error.extra, env));
      return pair(
        withData(data, {isSaving: false, isLeaving: false, isSecondTry: false}),
        publicSnackbarApi.showSnackbar({text: t('snackbar.errorSave')}),
      );
    }
    const consents = data.consents.map(consent => {
      const {current} = consent.status;
      return {...consent, status: {init: current, current}};
    });
    return pair(withData(data, {consents, isSaving: false, isLeaving: false, isSecondTry: false}), [
      publicSnackbarApi.showSnackbar({text: t('snackbar.successSave')}),
      publicPushPermissionApi.read({resultMsg: msgs.permissionRead.type}),
      data.isLeaving ? close(env) : none(),
    ]);
  },
  // It takes the service a day, in which the notifications would ask again. Only what the phone forbids stays worth a word.
  permissionRead: (state, permission) =>
    pair(
      state,
      state.type === 'Ready' && isPushConsentEnabled(state.data.consents) && permission !== 'granted'
        ? none()
        : publicNotificationsApi.setConsentsBannerWasClosed(),
    ),
});
