import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** The balance of the chosen company. */
export const companyBalance = lateModule<Msg, State>('b2b-company-balance', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = companyBalance;

export const FETCH_BALANCE_REQUEST_ID = 'smodule-b2b-company-balance/FETCH_BALANCE';
