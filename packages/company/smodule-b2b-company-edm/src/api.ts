import type {Effects} from '@lmco/core-runtime';
import {makeDisposeEffect} from '@lmco/core-runtime';
import {initExternalSelector} from '@lmco/utils-b2b';
import {companyEdm, instanceModuleId} from './ids';
import type {WithCompanyId} from './messages';
import {msgs} from './messages';
import type {Branches, State} from './state';

export const publicEdmApi = {
  /**
   * Starts the module while the company's profile is open. It also offers electronic document exchange there,
   * once.
   */
  spawn: (): Effects => companyEdm.start(),
  dispose: (): Effects => makeDisposeEffect({instanceModuleId}),
  /** Loads the state again: an operator may have connected a branch meanwhile, or the response was lost. */
  refresh: (): Effects => companyEdm.send(msgs.refresh()),
  /** Called by a module that has just loaded the branches. */
  updateBranches: (update: WithCompanyId & {readonly branches: Branches}): Effects =>
    companyEdm.send(msgs.updateDataSignal(update)),
};

export type CompanyEdm = {readonly type: 'IDLE'} | {readonly type: 'READY'; readonly connected: boolean};

export const getIsCompanyEdmConnected = (state: Pick<State, 'data'> | undefined): CompanyEdm =>
  state?.data
    ? {type: 'READY', connected: state.data.branches.some(({connected}) => connected)}
    : {type: 'IDLE'};

const {getFromEnv, getFromStateProvider} = initExternalSelector<State>(instanceModuleId);
export const getCompanyIsEdmConnectedFromEnv = getFromEnv(getIsCompanyEdmConnected);
export const getCompanyIsEdmConnectedFromStateProvider = getFromStateProvider(getIsCompanyEdmConnected);
