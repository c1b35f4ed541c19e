/*
 * Leaves the probing to NetInfo, which gets the shared address, timings and response test, and
 * passes its findings on as plain true or false.
 */
import NetInfo from '@react-native-community/netinfo';
import {GOOGLE_URL, isReached, LONG_POOL, REQUEST_TIMEOUT, SHORT_POOL} from './constants';
import type {WatchReachability} from './reachability.types';

export const watchReachability: WatchReachability = onChange => {
  // These settings belong to NetInfo as a whole, not to this one listener.
  NetInfo.configure({
    reachabilityUrl: GOOGLE_URL,
    reachabilityMethod: 'GET',
    reachabilityTest: async response => isReached(response),
    reachabilityLongTimeout: LONG_POOL,
    reachabilityShortTimeout: SHORT_POOL,
    reachabilityRequestTimeout: REQUEST_TIMEOUT,
  });
  return NetInfo.addEventListener(({isInternetReachable}) => {
    // Nothing is known while it asks again: what was found last holds.
    if (isInternetReachable !== null) onChange(isInternetReachable);
  });
};
