import type {ModuleHandle} from '@lmco/core-runtime';
import {afterFeatures, getSupervisor} from '@lmco/core-runtime';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {noop, shallowEqual} from '@lmco/core-utils';
import {useCallback, useEffect, useRef, useState} from 'react';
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

type Spawned = {readonly instanceID: string; readonly store: ModuleHandle<State, Msg>};

/** Flags that are written anew with each drawing mean the same placement. */
const useSameFlags = (flags: AdsFlags): AdsFlags => {
  const last = useRef(flags);
  if (!shallowEqual(last.current, flags)) last.current = flags;
  return last.current;
};

/** Runs a placement as long as the view lives. Its code comes late: nobody waits for advertising. */
export const useSpawnAdsModel = (given: AdsFlags) => {
  const flags = useSameFlags(given);
  const [spawned, setSpawned] = useState<Spawned>();
  useEffect(() => {
    let isOver = false;
    let instanceId: string | undefined;
    // Advertising is no reason to bring all features before the first screen shows.
    afterFeatures(() => {
      if (isOver) return;
      moduleFor(flags)
        .spawn(flags)
        .then(
          ([id, store]) => {
            instanceId = id;
            if (isOver) getSupervisor().dispose(id);
            else setSpawned({instanceID: id, store});
          },
          // Its code didn't come: the page is whole without advertising.
          noop,
        );
    });
    return () => {
      isOver = true;
      setSpawned(undefined);
      if (instanceId) getSupervisor().dispose(instanceId);
    };
  }, [flags]);
  const instanceID = spawned?.instanceID ?? null;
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
  return {instanceID, store: spawned?.store ?? null, refreshAds, setIsAdsOnScreen};
};
