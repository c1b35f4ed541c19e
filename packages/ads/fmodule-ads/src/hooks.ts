import {useSpawnAfterFeatures, useSpawnedModule} from '@lmco/core-runtime/views';
import {shallowEqual} from '@lmco/core-utils';
import {useCallback, useRef} from 'react';
import type {AdsFlags, AdsTerms} from './flags';
import {ads, moduleFor} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

/** Binds a view to a placement that somebody else runs. */
export const useSpawnedAdsModel = (instanceId: string) => {
  const [state, dispatch] = useSpawnedModule<State | undefined, Msg>(instanceId);
  const refreshAds = useCallback((terms?: AdsTerms) => dispatch(msgs.refresh(terms)), [dispatch]);
  const setIsAdsOnScreen = useCallback(
    (isOnScreen: boolean) => dispatch(msgs.isOnScreenChanged(isOnScreen)),
    [dispatch],
  );
  return {state, refreshAds, setIsAdsOnScreen};
};

/** Flags that are written anew with each drawing mean the same placement. */
const useSameFlags = (flags: AdsFlags): AdsFlags => {
  const last = useRef(flags);
  if (!shallowEqual(last.current, flags)) last.current = flags;
  return last.current;
};

/** Runs a placement as long as the view lives. Its code comes late: nobody waits for advertising. */
export const useSpawnAdsModel = (given: AdsFlags) => {
  const flags = useSameFlags(given);
  const instanceID = useSpawnAfterFeatures(() => moduleFor(flags).spawn(flags), flags) ?? null;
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
