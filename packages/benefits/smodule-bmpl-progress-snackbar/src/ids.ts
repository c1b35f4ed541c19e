import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const bmplSnackbar = lateModule<Msg, State>('bmpl-progress-snackbar', 'smodule');
export const instanceModuleId = bmplSnackbar.id;

/** In milliseconds. */
export const toastLifeTime = 3000;
export const snackbarToastQueueDelay = 200;
export const hideToastOnPressOutsideDelay = 500;
/** In points. */
export const swipeCloseThreshold = 50;
