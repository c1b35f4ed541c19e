import {useSpawnedModule} from '@lmco/core-runtime/views';
import {useTotalAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {useIsMerging} from '@lmco/smodule-additional-order/views';
import {useIsCartButtonDisabled} from '@lmco/smodule-delivery-terms/views';
import {memo, useEffect, useState} from 'react';
import type {Msg} from '../../screen/messages';
import type {CartState} from '../../screen/state';
import {
  getCurrentClusterId,
  getCurrentClusterPrice,
  getCurrentClusterStoreId,
  getIsFocused,
  getIsOrderProcessing,
  isLoading,
} from './selectors';
import {SubmitButton} from './submit-button';

export const useCartValue = <Value,>(cartInstanceId: string, select: (cart: CartState) => Value): Value =>
  useSpawnedModule<CartState, Msg, Value>(cartInstanceId, select)[0];

/** Mostly the next page is there sooner: a button that changes for a moment would only hold it up. */
const PATIENCE_MS = 150;

const useIsLate = (isBusy: boolean): boolean => {
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isBusy) return undefined;
    const timer = setTimeout(() => setLate(true), PATIENCE_MS);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isBusy]);
  return isBusy && isLate;
};

export type SubmitButtonWrapperProps = {
  readonly cartInstanceId: string;
  /** There is nothing to order. */
  readonly isSoldOut?: boolean;
  readonly onSubmit: () => void;
  readonly testID?: string | undefined;
};

/** The button for the store whose tab shows. */
export const SubmitButtonWrapper = memo((props: SubmitButtonWrapperProps) => {
  const {cartInstanceId, isSoldOut = false, onSubmit, testID} = props;
  const isBusy = useCartValue(cartInstanceId, isLoading);
  const isCounting = useCartValue(cartInstanceId, getIsOrderProcessing);
  const clusterId = useCartValue(cartInstanceId, getCurrentClusterId);
  const price = useCartValue(cartInstanceId, getCurrentClusterPrice);
  const storeId = useCartValue(cartInstanceId, getCurrentClusterStoreId);
  // What is on its way into a placed order can't be ordered on its own too.
  const isMerging = useIsMerging();
  const isRefused = useIsCartButtonDisabled({storeId: Number.parseInt(storeId ?? '', 10)});
  const isLate = useIsLate(useCartValue(cartInstanceId, getIsFocused) && isBusy);
  useTotalAnnounce(price, isBusy || isCounting);
  return clusterId ? (
    <SubmitButton
      price={price ?? 0}
      isLoading={isLate}
      showShimmer={isCounting && !isBusy}
      isDisabled={isLate || isRefused || isMerging || isSoldOut}
      useSafeArea
      onSubmit={onSubmit}
      testID={testID}
    />
  ) : null;
});
