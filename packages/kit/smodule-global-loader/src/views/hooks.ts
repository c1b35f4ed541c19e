import {useIsFocused} from '@lmco/smodule-navigation/views';
import {useEffect, useId, useLayoutEffect, useMemo} from 'react';
import {globalLoader, instanceModuleId, publicGlobalLoaderCompatApi as loader} from '../api';
import {msgs} from '../messages';

/** Each component holds the loader under its own id, so it can't hide the loader of another component. */
export const useLoading = (): {readonly showLoader: () => void; readonly hideLoader: () => void} => {
  const viewId = `${instanceModuleId}/${useId()}`;
  return useMemo(
    () => ({showLoader: () => loader.show(viewId), hideLoader: () => loader.hide(viewId)}),
    [viewId],
  );
};

/** Shows the loader while the flag is set and the component is mounted. */
export const useShowLoadingByFlagWhileMounted = (flag: boolean): void => {
  const {showLoader, hideLoader} = useLoading();
  useEffect(() => {
    if (!flag) return undefined;
    showLoader();
    return hideLoader;
  }, [flag, showLoader, hideLoader]);
};

export const useShowLoadingByFlag = useShowLoadingByFlagWhileMounted;

/** Shows the loader only while the screen is focused. */
export const useFullscreenLoader = (flag: boolean): void =>
  useShowLoadingByFlagWhileMounted(useIsFocused() && flag);

/**
 * Hides the loader while this component is mounted. For sheets that ask a question while the loader may be
 * held.
 */
export const useAboveLoader = (): void => {
  const viewId = `${instanceModuleId}/${useId()}`;
  useLayoutEffect(() => {
    globalLoader.dispatch(msgs.hideForQuestion({instanceModuleId: viewId}));
    return () => globalLoader.dispatch(msgs.showAfterQuestion({instanceModuleId: viewId}));
  }, [viewId]);
};
