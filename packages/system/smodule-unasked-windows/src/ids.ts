import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/**
 * Decides which pop-up may open by itself: one each time the app comes to the foreground, and never while the
 * customer places an order.
 */
export const popUps = lateModule<Msg, State>('unasked-windows', 'smodule');
