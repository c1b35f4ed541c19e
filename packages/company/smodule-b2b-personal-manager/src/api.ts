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
  /** For the page that shows the manager: the service ends with it. */
  keepWhileAlive: (): Effects =>
    makeWhileAliveEffect(personalManager.start(), makeDisposeModuleEffect(instanceModuleId)),
  /** Asks again for what could not be had, and whether somebody else looks after the company by now. */
  refetchIfRequired: (): Effects => personalManager.send(msgs.lookAgain()),
};
