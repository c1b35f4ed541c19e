import type {Effect, Update} from '@lmco/core-runtime';
import {genModuleId, getSupervisor, makeDispatchEffect, pair} from '@lmco/core-runtime';
import type {SnackbarMsg} from './messages';
import {ClosingReason, makeHideSnackbarMsg, makeShowSnackbarMsg} from './messages';
import type {SnackbarRequest} from './request';

export const moduleId = 'smodule-snackbar';
export const uniqId = 'snackbar';
export const snackbarInstanceId = genModuleId<SnackbarMsg>(moduleId, uniqId);

export const publicSnackbarApi = {
  showSnackbar: (request: SnackbarRequest): Effect =>
    makeDispatchEffect(makeShowSnackbarMsg(request), snackbarInstanceId),
  hideSnackbars: (snackbars: readonly SnackbarRequest[]): Effect =>
    makeDispatchEffect(makeHideSnackbarMsg(snackbars, ClosingReason.API_CALL), snackbarInstanceId),
};

/** The same at once, for code that runs outside an update. */
export const deprecatedSnackbarApi = {
  showSnackbar: (request: SnackbarRequest): void =>
    getSupervisor().dispatch(snackbarInstanceId, makeShowSnackbarMsg(request)),
  hideSnackbars: (snackbars: readonly SnackbarRequest[]): void =>
    getSupervisor().dispatch(snackbarInstanceId, makeHideSnackbarMsg(snackbars, ClosingReason.API_CALL)),
};

/** A snackbar with nothing but a text. */
export const makeSnackbarShowEffect = (snackbar: {
  readonly text: string;
  readonly runAfterInteractions?: boolean;
  readonly duration?: number;
}): Effect => {
  const {text, runAfterInteractions, duration} = snackbar;
  return publicSnackbarApi.showSnackbar({text, runAfterInteractions, options: {timeout: duration}});
};

const NOTIFICATION_MS = 6000;

/** An update's handler for messages whose text is only to be shown. */
export const handleShowNotification = <State>({
  state,
  msg,
}: {
  readonly state: State;
  readonly msg: {readonly data: {readonly message: string}};
}): Update<State> =>
  pair(
    state,
    makeSnackbarShowEffect({
      text: msg.data.message,
      duration: NOTIFICATION_MS,
      runAfterInteractions: true,
    }),
  );
