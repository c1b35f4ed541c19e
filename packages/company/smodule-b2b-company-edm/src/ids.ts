import {lateModule} from '@lmco/core-runtime';
import {buildTypedString} from '@lmco/utils-b2b';
import type {Msg} from './messages';
import type {State} from './state';

/** Whether the chosen company uses electronic document exchange (EDM). */
export const companyEdm = lateModule<Msg, State>('b2b-company-edm', 'smodule');
export const {moduleId, uniqId, id: instanceModuleId} = companyEdm;

export const FETCH_EDM_STATUSES_REQUEST_ID = buildTypedString('b2b-company-edm')(
  'FETCH_EDM_STATUSES_REQUEST_ID',
);
