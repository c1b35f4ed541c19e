/*
 * Drives the profile edit screen: it gets the customer's record, holds the form and saves what was
 * changed. It starts at READY if the record is loaded, otherwise at LOADING, which ends in READY
 * or ERROR. Typed text lives in the form's signals and not in messages, so update sees it only
 * when saving. The first import matters for its side effect, which registers the handler of the
 * save effect.
 */
import './handlers';
import type {Effects, Env, MessageOf, Result, StateProvider, Update} from '@lmco/core-runtime';
import {defineModule, m, makeDispatchEffect, makeUpdate, next, none, pair} from '@lmco/core-runtime';
import {isEmpty, toError} from '@lmco/core-utils';
import {instanceModuleId as authId, isAuthorized} from '@lmco/smodule-auth';
import {isNetworkError, isRemoteError} from '@lmco/smodule-http';
import {handleGoBack, makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicSnackbarApi} from '@lmco/smodule-snackbar';
import type {UserInfo} from '@lmco/smodule-user-info';
import {
  getUserInfoReadyFromEnvOptional,
  publicApiUserInfo,
  refreshIfRequired,
  instanceModuleId as userInfoId,
} from '@lmco/smodule-user-info';
import {makeSpawnModuleEffect} from '../removal/api';
import {effects} from './effects';
import type {ProfileForm} from './form';
import {makeForm, readForm, readServerErrors, showErrors} from './form';
import {t} from './texts';

export const msgs = m.messages({
  goBack: m.payload('void'),
  /** The record could not be had: try again. */
  reload: m.payload('void'),
  userLoaded: m.payload<Result<UserInfo>>(),
  save: m.payload('void'),
  saved: m.payload<Result<UserInfo>>(),
  removeProfile: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

type State =
  | {readonly type: 'LOADING'}
  | {readonly type: 'ERROR'; readonly data: {readonly error: Error}}
  | {
      /**
       * The same form object is carried from one READY state to the next, so typed text outlives a
       * failed save.
       */
      readonly type: 'READY';
      readonly data: {readonly user: UserInfo; readonly form: ProfileForm; readonly isSaving: boolean};
    };

const makeReadyState = (user: UserInfo): State => ({
  type: 'READY',
  data: {user, form: makeForm(user), isSaving: false},
});

/** The record may be on its way already: then its answer will do. */
const requestUser = (): Effects => makeDispatchEffect(refreshIfRequired(), userInfoId);

export const init = (env: Env): Update<State> => {
  const loaded = getUserInfoReadyFromEnvOptional(env);
  if (loaded) return next(makeReadyState(loaded.data.userInfo));
  // The subscription stays after the first answer, which is why userLoaded may arrive again while
  // the form is open.
  const subscription = {type: 'loaded', moduleId: env.id, resultMsg: msgs.userLoaded.type} as const;
  return pair({type: 'LOADING'}, [publicApiUserInfo.subscribe(subscription), requestUser()]);
};

export const update = makeUpdate<State, Msg, Env>({
  goBack: handleGoBack,

  // Only asks again; the answer comes through the subscription made in init.
  reload: () => pair({type: 'LOADING'}, requestUser()),

  userLoaded: (state, result) => {
    // Later loads must not take away what is being typed.
    if (state.type === 'READY') return next(state);
    return next(
      result.ok ? makeReadyState(result.success) : {type: 'ERROR', data: {error: toError(result.error)}},
    );
  },

  save: (state, _, env) => {
    // A second press while a save is running is ignored, so the changes aren't sent twice.
    if (state.type !== 'READY' || state.data.isSaving) return next(state);
    const {form, user} = state.data;
    const {changes, errors} = readForm(form, user, env.currentTime);
    // One bad field holds back the whole save: a valid new name isn't sent along with a wrong
    // e-mail. Writing to signals is returned as an effect, which keeps update itself free of side
    // effects.
    if (!isEmpty(errors)) return pair(state, () => showErrors(form, errors));
    // With nothing to save the screen closes without a request.
    if (isEmpty(changes)) return pair(state, makeGoBackEffect());
    return pair(
      {...state, data: {...state.data, isSaving: true}},
      effects.save({changes, resultMsg: msgs.saved.type}),
    );
  },

  saved: (state, result) => {
    if (state.type !== 'READY') return next(state);
    // isSaving stays true while the screen closes, so another press can't start a new save.
    if (result.ok) return pair(state, makeGoBackEffect());
    const response = isRemoteError(result.error) ? result.error.response : undefined;
    const errors = readServerErrors(response?.errors);
    // The service's own message comes first; an empty one falls through to the general texts.
    const text =
      response?.errorMessages?.[0]?.humanMessage ||
      t(isNetworkError(result.error) ? 'noConnection' : 'somethingWentWrong');
    // The snackbar appears only when no error could be placed beside a field, so the same refusal
    // isn't told twice.
    return pair({...state, data: {...state.data, isSaving: false}}, [
      () => showErrors(state.data.form, errors),
      isEmpty(errors) ? publicSnackbarApi.showSnackbar({text}) : none(),
    ]);
  },

  removeProfile: state => pair(state, makeSpawnModuleEffect()),
});

export const moduleDefinition = defineModule<State, Msg, Env>({
  id: 'profile-edit',
  init,
  update,
  // Ends the subscription under the same module id that init used. It runs even if the record was
  // already loaded and init never subscribed.
  onDispose: (_state, {id}) => publicApiUserInfo.unsubcribe({moduleID: id}),
});

/**
 * The sign-in state belongs to another module and is read on each call; that module may not have a
 * state yet.
 */
export const selector = (state: State, provider: StateProvider) => ({
  state,
  isAuthorized: isAuthorized(provider.getStateForId(authId)?.get()),
});
