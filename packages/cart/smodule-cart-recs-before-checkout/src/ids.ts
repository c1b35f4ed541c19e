import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const recsBeforeCheckout = lateModule<Msg, State>('cart-recs-before-checkout', 'smodule');
export const {moduleId, uniqId, id: instanceId} = recsBeforeCheckout;

/** With fewer products, the offer isn't worth a delay. */
export const MIN_LOADED_RECS_TO_SHOW = 6;
