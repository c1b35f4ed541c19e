import {useFocusedEffect} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {createContext, useContext} from 'react';
import {storeConditions} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Dispatch = (message: Msg) => void;

/** Whether a parent component already tells the instance when its screen is focused. */
const isExternalSyncFocusing = createContext(false);

/** `of` is the dependency of the effect: it must change whenever `find` would return another function. */
const useReportFocus = (isEnabled: boolean, find: () => Dispatch | undefined, of: unknown): void =>
  useFocusedEffect(() => {
    const dispatch = isEnabled ? find() : undefined;
    if (!dispatch) return undefined;
    dispatch(msgs.setFocused(true));
    return () => dispatch(msgs.setFocused(false));
  }, [isEnabled, of]);

type WrapperProps = PropsWithChildren<{readonly instanceId?: string | undefined}>;

/**
 * Wraps a part of a screen that shows one instance in several places, so that the instance learns only once
 * about the focus.
 */
export const DeliveryTermsScreenWrapper = ({instanceId = '', children}: WrapperProps) => {
  useReportFocus(true, () => storeConditions.find(instanceId)?.dispatch, instanceId);
  return <isExternalSyncFocusing.Provider value={true}>{children}</isExternalSyncFocusing.Provider>;
};

/** For a component that may be the only one on its screen to show the instance. */
export const useSyncFocused = (dispatch: Dispatch, enabled = true): void => {
  const isReportedByParent = useContext(isExternalSyncFocusing);
  useReportFocus(enabled && !isReportedByParent, () => dispatch, dispatch);
};
