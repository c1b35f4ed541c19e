import type {Effect, Update} from '@lmco/core-runtime';
import {pair, singleModule} from '@lmco/core-runtime';
import type {SnackbarMsg} from './messages';
import {ClosingReason, makeHideSnackbarMsg, makeShowSnackbarMsg} from './messages';
import type {SnackbarRequest} from './request';
import type {SnackbarState} from './update';

export const snackbar = singleModule<SnackbarMsg, SnackbarState>('smodule-snackbar', 'snackbar');
export const snackbarInstanceId = snackbar.id;
export const moduleId = snackbar.moduleId;
export const uniqId = snackbar.uniqId;

export const publicSnackbarApi = {
  showSnackbar: (request: SnackbarRequest): Effect => snackbar.send(makeShowSnackbarMsg(request)),
  hideSnackbars: (snackbars: readonly SnackbarRequest[]): Effect =>
    snackbar.send(makeHideSnackbarMsg(snackbars, ClosingReason.API_CALL)),
};

/** The same as immediate calls, for code that runs outside an update. */
export const deprecatedSnackbarApi = {
  showSnackbar: (request: SnackbarRequest): void => snackbar.dispatch(makeShowSnackbarMsg(request)),
  hideSnackbars: (snackbars: readonly SnackbarRequest[]): void =>
    snackbar.dispatch(makeHideSnackbarMsg(snackbars, ClosingReason.API_CALL)),
};

/** Shows a snackbar that contains only a text. */
export const makeSnackbarShowEffect = (notice: {
  readonly text: string;
  readonly runAfterInteractions?: boolean;
  readonly duration?: number;
}): Effect => {
  const {text, runAfterInteractions, duration} = notice;
  return publicSnackbarApi.showSnackbar({text, runAfterInteractions, options: {timeout: duration}});
};

const NOTIFICATION_MS = 6000;

/** A message handler for `update` that only shows the message's text. */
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
