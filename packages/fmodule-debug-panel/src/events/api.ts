import {getSupervisor, makeDispatchEffect} from '@lmco/core-runtime';
import {getTools} from '../tools-slot';
import {instanceModuleId, moduleId} from './ids';
import type {TrackedEvent} from './messages';

// The messages stand written out: their table belongs to the tool, which customers don't have.

export const eventTrackerPublicApi = {
  /** Where the tool doesn't run, nothing happens. */
  trackAnalyticEvent: (event: TrackedEvent) =>
    makeDispatchEffect({type: 'TRACK_ANALYTICS_EVENT', data: event}, instanceModuleId),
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
  getSupervisor().dispatch(instanceModuleId, {type: 'ENABLE_TOOL'});
