import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './state';

/** The representatives: everybody who buys for the chosen company. */
export const representatives = lateModule<Msg, State>('b2b-representatives', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = representatives;

export const FETCH_REPRESENTATIVES_REQUEST_ID = 'b2b-representatives-FETCH_REPRESENTATIVES';
export const ASSIGN_REPRESENTATIVE_REQUEST_ID = 'b2b-representatives-ASSIGN_REPRESENTATIVE';
export const EXIT_REPRESENTATIVE_REQUEST_ID = 'b2b-representatives-EXIT_REPRESENTATIVE';
export const FETCH_QUERY_DISPATCH_ID = 'b2b-representatives-FETCH_REPRESENTATIVES_DISPATCH';

export const PER_PAGE_REPRESENTATIVES = 10;
/** One letter would match nearly everybody. */
export const MIN_SEARCH_QUERY_LENGTH = 2;
