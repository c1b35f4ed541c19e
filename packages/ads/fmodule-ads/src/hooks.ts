import {useSpawnAfterFeatures, useSpawnedModule} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import {useCallback, useRef} from 'react';
import type {AdsFlags, AdsTerms} from './flags';
import {ads, getModuleOfPlacement} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

/** Connects a view to a placement that another module runs. */
export const useSpawnedAdsModel = (instanceId: string) => {
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceId);
  const refreshAds = useCallback((terms?: AdsTerms) => dispatch(msgs.refresh(terms)), [dispatch]);
  const setIsAdsOnScreen = useCallback(
    (isOnScreen: boolean) => dispatch(msgs.isOnScreenChanged(isOnScreen)),
    [dispatch],
  );
  return {state, refreshAds, setIsAdsOnScreen};
};

/**
 * Returns the same object as long as the flags are equal, so that a re-render doesn't start another
 * placement.
 */
const useSameFlags = (flags: AdsFlags): AdsFlags => {
  const last = useRef(flags);
  if (!shallowEqual(last.current, flags)) last.current = flags;
  return last.current;
};

/**
 * Runs a placement as long as the component is mounted. Its code loads late, because nothing must wait for
 * ads.
 */
export const useSpawnAdsModel = (given: AdsFlags) => {
  const flags = useSameFlags(given);
  const instanceID = useSpawnAfterFeatures(() => getModuleOfPlacement(flags).spawn(flags), flags) ?? null;
  const send = useCallback(
    (msg: Msg) => {
      if (instanceID) ads.dispatch(msg, instanceID);
    },
    [instanceID],
  );
  const refreshAds = useCallback((terms?: AdsTerms) => send(msgs.refresh(terms)), [send]);
  const setIsAdsOnScreen = useCallback(
    (isOnScreen: boolean) => send(msgs.isOnScreenChanged(isOnScreen)),
    [send],
  );
  return {instanceID, store: ads.find(instanceID ?? '') ?? null, refreshAds, setIsAdsOnScreen};
};
