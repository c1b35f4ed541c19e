import type {Effects} from '@lmco/core-runtime';
import {makeDisposeEffect} from '@lmco/core-runtime';
import {initExternalSelector} from '@lmco/utils-b2b';
import {companyEdm, instanceModuleId} from './ids';
import type {AboutCompany} from './messages';
import {msgs} from './messages';
import type {Branches, State} from './state';

export const publicEdmApi = {
  /** For the page of the chosen company, as long as it is open. The exchange is offered there, once. */
  spawn: (): Effects => companyEdm.start(),
  dispose: (): Effects => makeDisposeEffect({instanceModuleId}),
  /** An operator may have connected a branch meanwhile, or the answer was lost. */
  refresh: (): Effects => companyEdm.send(msgs.refresh()),
  /** For who has just read them. */
  updateBranches: (news: AboutCompany & {readonly branches: Branches}): Effects =>
    companyEdm.send(msgs.updateDataSignal(news)),
};

export type CompanyEdm = {readonly type: 'IDLE'} | {readonly type: 'READY'; readonly connected: boolean};

export const getIsCompanyEdmConnected = (state: Pick<State, 'data'> | undefined): CompanyEdm =>
  state?.data
    ? {type: 'READY', connected: state.data.branches.some(({connected}) => connected)}
    : {type: 'IDLE'};

const {getFromEnv, getFromStateProvider} = initExternalSelector<State>(instanceModuleId);
export const getCompanyIsEdmConnectedFromEnv = getFromEnv(getIsCompanyEdmConnected);
export const getCompanyIsEdmConnectedFromStateProvider = getFromStateProvider(getIsCompanyEdmConnected);
