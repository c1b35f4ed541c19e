import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** Decides which window may open by itself: one each time the app comes to the front, never on the way to an order. */
export const unaskedWindows = lateModule<Msg, State>('unasked-windows', 'smodule');
