import type {Invoker} from '@lmco/core-runtime';
import {EPaddings} from '@lmco/dsgn-sstm';
import {memo, useEffect} from 'react';
import type {Msg} from '../../messages';
import {msgs} from '../../messages';
import type {CheckoutInstallmentBlock} from '../../selectors';
import {CheckoutPaymentScheduleBlock} from './payment-schedule-block';

export type InstallmentCheckoutBlockProps = {
  readonly state: CheckoutInstallmentBlock;
  readonly dispatch: (msg: Msg) => void;
  readonly isLoading: boolean;
  readonly checkoutInvoker?: Invoker<unknown> | undefined;
};

const UNKNOWN_RETAILER = -1;
const apart = {marginTop: EPaddings.x8};

/** Draws nothing for an order that can't be paid in parts. */
export const InstallmentCheckoutBlock = memo((props: InstallmentCheckoutBlockProps) => {
  const {state, dispatch, isLoading, checkoutInvoker} = props;
  const {shipmentNumber, totalPrice = 0} = state.isVisible ? state.data : {};
  useEffect(() => {
    if (shipmentNumber) dispatch(msgs.checkoutInstallmentViewed({shipmentNumber}));
  }, [dispatch, shipmentNumber]);
  if (!state.isVisible) return null;
  const {schedule, shipmentRetailerId} = state.data;
  return (
    <CheckoutPaymentScheduleBlock
      isLoading={isLoading}
      schedule={schedule}
      retailerId={shipmentRetailerId || UNKNOWN_RETAILER}
      shipmentNumber={state.data.shipmentNumber}
      totalPrice={totalPrice}
      checkoutInvoker={checkoutInvoker}
      dispatch={dispatch}
      containerStyle={apart}
      testID="Checkout"
    />
  );
});
