import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {PaymentsState} from './state';

/** The payment tools for the current order. The module runs while a checkout is open or about to open. */
export const payments = lateModule<Msg, PaymentsState>('smodule-payments', 'smodule');
