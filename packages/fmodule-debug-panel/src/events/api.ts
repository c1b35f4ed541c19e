import {getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import {getTools} from '../tools-slot';
import type {TrackedEvent} from './messages';
import {instanceModuleId, makeTrackAnalyticEventMsg, moduleId, toggleEnableToolMsg} from './messages';

export const eventTrackerPublicApi = {
  /** Where the tool doesn't run, nothing happens. */
  trackAnalyticEvent: (event: TrackedEvent) =>
    makeDispatchEffect(makeTrackAnalyticEventMsg(event), instanceModuleId),
};

export const spawnEventTrackingModule = (): void => {
  if (getTools()) getSupervisor().spawn(moduleId);
};

export const makeSharedEventTracking = () => ({
  id: instanceModuleId as string,
  run: (resolve: () => void): void => {
    spawnEventTrackingModule();
    resolve();
  },
});

/** Spelled so. */
export const togggleEnableAnalyticsTrackingTool = (): void =>
  getSupervisor().dispatch(instanceModuleId, toggleEnableToolMsg);
