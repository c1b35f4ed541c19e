import {Config} from '@lmco/core-config';
import {parseUrl} from '@lmco/core-utils';

/** The hosts of the attribution service's short links. */
export const adjustLink: readonly string[] = Config.ATTRIBUTION_LINK_HOSTS;
export const linkTrackerAdjust = Config.ATTRIBUTION_TRACKER;
export const linkTrackerAdjustHuawei = Config.ATTRIBUTION_TRACKER_HUAWEI;

/** Whether only the attribution service knows where a link leads. */
export const isShortLink = (url: string): boolean =>
  Config.ATTRIBUTION_URL !== '' && /^https?:/i.test(url) && adjustLink.includes(parseUrl(url).host);
