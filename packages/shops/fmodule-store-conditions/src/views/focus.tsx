import {useFocusedEffect} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {createContext, useContext} from 'react';
import {storeConditions} from '../ids';
import type {Msg} from '../messages';
import {msgs} from '../messages';

type Dispatch = (message: Msg) => void;

/** Somebody above tells the instance when its screen is in front. */
const isExternalSyncFocusing = createContext(false);

/** `find` belongs to `of`. */
const useTellFocus = (isTold: boolean, find: () => Dispatch | undefined, of: unknown): void =>
  useFocusedEffect(() => {
    const dispatch = isTold ? find() : undefined;
    if (!dispatch) return undefined;
    dispatch(msgs.setFocused(true));
    return () => dispatch(msgs.setFocused(false));
  }, [isTold, of]);

type WrapperProps = PropsWithChildren<{readonly instanceId?: string | undefined}>;

/** Around the part of a screen that shows an instance in several places: it hears of the customer once. */
export const DeliveryTermsScreenWrapper = ({instanceId = '', children}: WrapperProps) => {
  useTellFocus(true, () => storeConditions.find(instanceId)?.dispatch, instanceId);
  return <isExternalSyncFocusing.Provider value={true}>{children}</isExternalSyncFocusing.Provider>;
};

/** For a view of an instance that may stand alone on its screen. */
export const useSyncFocused = (dispatch: Dispatch, enabled = true): void => {
  const isTold = useContext(isExternalSyncFocusing);
  useTellFocus(enabled && !isTold, () => dispatch, dispatch);
};
