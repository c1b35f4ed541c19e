import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect, useId, useMemo} from 'react';
import {instanceModuleId, publicGlobalLoaderCompatApi as loader} from '../api';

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
