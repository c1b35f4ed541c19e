import {Config} from '@lmco/core-config';

/** The hosts of the attribution service's short links. */
export const adjustLink: readonly string[] = Config.ATTRIBUTION_LINK_HOSTS;
export const linkTrackerAdjust = Config.ATTRIBUTION_TRACKER;
export const linkTrackerAdjustHuawei = Config.ATTRIBUTION_TRACKER_HUAWEI;
