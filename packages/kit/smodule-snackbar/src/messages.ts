import type {MessageOf} from '@lmco/core-runtime';
import {m} from '@lmco/core-runtime';
import type {SnackbarButton, SnackbarRequest} from './request';

export const ClosingReason = {
  API_CALL: 'API_CALL',
  TIMEOUT: 'TIMEOUT',
  SWIPE: 'SWIPE',
} as const;

export const msgs = m.messages({
  SHOW_SNACKBAR: m.payload<SnackbarRequest>(),
  HIDE_SNACKBARS: m.payload<{
    readonly snackbarsToHide: readonly SnackbarRequest[];
    readonly closingReason: string;
  }>(),
  SNACKBAR_BUTTON_PRESSED: m.payload<{
    readonly button: SnackbarButton;
    readonly snackbar: SnackbarRequest;
  }>(),
  INTERACTIONS_ENDED: m.payload<{readonly extra: SnackbarRequest}>(),
  DELAY_PASSED: m.payload<SnackbarRequest>(),
  /** The code that renders snackbars has loaded, which can take long on a slow network. */
  viewsLoaded: m.payload('void'),
  expired: m.payload<SnackbarRequest>(),
});

export type SnackbarMsg = MessageOf<typeof msgs>;

export const makeShowSnackbarMsg = msgs.SHOW_SNACKBAR;
export const makeHideSnackbarMsg = (snackbarsToHide: readonly SnackbarRequest[], closingReason: string) =>
  msgs.HIDE_SNACKBARS({snackbarsToHide, closingReason});
export const makeSnackbarButtonPressedMsg = (snackbar: SnackbarRequest, button: SnackbarButton) =>
  msgs.SNACKBAR_BUTTON_PRESSED({button, snackbar});
