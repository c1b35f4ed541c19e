import type {Effects} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, makeWhileAliveEffect} from '@lmco/core-runtime';
import {initExternalSelector} from '@lmco/utils-b2b';
import {instanceModuleId, personalManager} from './ids';
import {msgs} from './messages';
import type {State} from './state';

const {getFromEnv, getFromStateProvider} = initExternalSelector<State>(instanceModuleId);
const hasManager = (state: State | undefined): boolean => state?.data?.manager !== undefined;

/** Whether the chosen company has a manager, as far as that is known. */
export const getIsPersonalManagerExistFromEnv = getFromEnv(hasManager);
export const getIsPersonalManagerExistFromStateProvider = getFromStateProvider(hasManager);

export const publicPersonalManagerApi = {
  /** Keeps the module running as long as the caller, the screen that shows the manager. */
  keepWhileAlive: (): Effects =>
    makeWhileAliveEffect(personalManager.start(), makeDisposeModuleEffect(instanceModuleId)),
  /**
   * Loads the manager again: the last request may have failed, or the company may have another manager now.
   */
  refetchIfRequired: (): Effects => personalManager.send(msgs.reloadManager()),
};
