import {getFullConfig} from '@lmco/smodule-app-config';

const DEFAULT_TTL_SECONDS = 900;

/** Whether a list that was loaded at this time is outdated by now. */
export const checkIsTtlPass = (loadedAt: number, now = Date.now()): boolean => {
  const seconds = getFullConfig()?.mobileExtend.rteExtension?.ttlInSeconds ?? DEFAULT_TTL_SECONDS;
  return now - loadedAt > seconds * 1000;
};
