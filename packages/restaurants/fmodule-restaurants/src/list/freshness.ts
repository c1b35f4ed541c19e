import {getFullConfig} from '@lmco/smodule-app-config';

const DEFAULT_TTL_SECONDS = 900;

/** A list that was loaded then is stale by now. */
export const checkIsTtlPass = (loadedAt: number, now = Date.now()): boolean => {
  const seconds = getFullConfig()?.mobileExtend.rteExtension?.ttlInSeconds ?? DEFAULT_TTL_SECONDS;
  return now - loadedAt > seconds * 1000;
};
