import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PaymentsState} from './state';

/** Which ways to pay there are for the current order. It runs while a checkout is open, and on the way to one. */
export const payments = lateModule<Msg, PaymentsState>('smodule-payments', 'smodule');
