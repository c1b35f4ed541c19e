import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const bmplSnackbar = lateModule<Msg, State>('bmpl-progress-snackbar', 'smodule');
export const instanceModuleId = bmplSnackbar.id;

/** Milliseconds. */
export const toastLifeTime = 3000;
export const snackbarToastQueueDelay = 200;
export const hideToastOnPressOutsideDelay = 500;
/** Points. */
export const swipeCloseThreshold = 50;
