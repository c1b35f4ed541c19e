import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** The cart button above the tab bar. */
export const cartBottomSheet = lateModule<Msg, State>('cart-bottom-sheet', 'smodule');
