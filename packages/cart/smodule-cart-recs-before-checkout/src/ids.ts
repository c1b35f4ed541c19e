import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

export const recsBeforeCheckout = lateModule<Msg, State>('cart-recs-before-checkout', 'smodule');
export const {moduleId, uniqId, id: instanceId} = recsBeforeCheckout;

/** For fewer goods nobody is held up. */
export const MIN_LOADED_RECS_TO_SHOW = 6;
