import {useTotalAnnounce} from '@lmco/fmodule-accessibility-utils/views';
import {memo} from 'react';
import {getCurrentClusterId, getCurrentClusterPrice, getIsOrderProcessing} from './selectors';
import {SubmitButton} from './submit-button';
import {useCartValue, useSubmitState} from './use-submit-state';

export type SubmitButtonWrapperProps = {
  readonly cartInstanceId: string;
  /** Whether there is nothing to order. */
  readonly isSoldOut: boolean;
  readonly onSubmit: () => void;
  readonly testID?: string | undefined;
};

/** The button for the store of the selected tab. */
export const SubmitButtonWrapper = memo((props: SubmitButtonWrapperProps) => {
  const {cartInstanceId, isSoldOut, onSubmit, testID} = props;
  const {isBusy, isTakingLong, isRefused} = useSubmitState(cartInstanceId);
  const isPriceUpdating = useCartValue(cartInstanceId, getIsOrderProcessing);
  const clusterId = useCartValue(cartInstanceId, getCurrentClusterId);
  const price = useCartValue(cartInstanceId, getCurrentClusterPrice);
  useTotalAnnounce(price, isBusy || isPriceUpdating);
  return clusterId ? (
    <SubmitButton
      price={price ?? 0}
      isLoading={isTakingLong}
      showShimmer={isPriceUpdating && !isBusy}
      isDisabled={isTakingLong || isRefused || isSoldOut}
      useSafeArea
      onSubmit={onSubmit}
      testID={testID}
    />
  ) : null;
});
