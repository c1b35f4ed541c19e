import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect, useId, useLayoutEffect, useMemo} from 'react';
import {globalLoader, instanceModuleId, publicGlobalLoaderCompatApi as loader} from '../api';
import {msgs} from '../messages';

/** Each view holds the loader for itself: one that has nothing to load must not hide the loader of another. */
export const useLoading = (): {readonly showLoader: () => void; readonly hideLoader: () => void} => {
  const viewId = `${instanceModuleId}/${useId()}`;
  return useMemo(
    () => ({showLoader: () => loader.show(viewId), hideLoader: () => loader.hide(viewId)}),
    [viewId],
  );
};

/** Shows the loader while the flag is set and the view is there. */
export const useShowLoadingByFlagWhileMounted = (flag: boolean): void => {
  const {showLoader, hideLoader} = useLoading();
  useEffect(() => {
    if (!flag) return undefined;
    showLoader();
    return hideLoader;
  }, [flag, showLoader, hideLoader]);
};

export const useShowLoadingByFlag = useShowLoadingByFlagWhileMounted;

/** Shows it only while the screen is in front. */
export const useFullscreenLoader = (flag: boolean): void =>
  useShowLoadingByFlagWhileMounted(useIsFocused() && flag);

/** For a question that somebody who holds the loader may ask: it must not lie below. */
export const useAboveLoader = (): void => {
  const viewId = `${instanceModuleId}/${useId()}`;
  useLayoutEffect(() => {
    globalLoader.dispatch(msgs.giveWay({instanceModuleId: viewId}));
    return () => globalLoader.dispatch(msgs.comeBack({instanceModuleId: viewId}));
  }, [viewId]);
};
