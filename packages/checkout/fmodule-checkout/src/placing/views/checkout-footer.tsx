import {BiometricAuthModule} from '@lmco/biometric-verification';
import type {StateProvider} from '@lmco/core-runtime';
import {useComputed, useSpawnedModule} from '@lmco/core-runtime/views';
import {useWholePress} from '@lmco/dsgn-sstm/views';
import {CheckoutScreenFooter} from '@lmco/fmodule-checkout-components/views';
import {selectIsNewSlotsLoadingFromStateProvider, selectIsSlotSaving} from '@lmco/fmodule-delivery-dates';
import {CheckoutProcessingModal} from '@lmco/fmodule-processing-modal/views';
import {selectIsPromocodeChanging} from '@lmco/fmodule-promocodes';
import {selectIsTransferring} from '@lmco/fmodule-shipping-type-switcher';
import {getSelectedCompanyIdFromStateProvider} from '@lmco/smodule-b2b-core';
import {isRequisitesMissing} from '@lmco/smodule-company-requisites';
import type {CurrentOrder} from '@lmco/smodule-current-order';
import {getCurrentOrderFromStateProvider, getPriceToPay, isBankPrice} from '@lmco/smodule-current-order';
import {getFormFieldValueFromStateProvider} from '@lmco/smodule-form';
import type {PaymentTool} from '@lmco/smodule-payments';
import {
  EPaymentsState,
  getPaymentToolsStateFromStateProvider,
  isInstallment,
  selectIsPaymentToolSavingFromStateProvider,
} from '@lmco/smodule-payments';
import {useCallback, useMemo} from 'react';
import {isFaceAskedFor} from '../../checkout/age-advice';
import {getCosts, selectIsCountedAnew} from '../../checkout/costs';
import type {Msg} from '../../checkout/messages';
import {msgs} from '../../checkout/messages';
import type {CheckoutState} from '../../checkout/state';
import {getConfirmButtonTestId, getConfirmButtonTitle} from '../button';
import {placingMsgs} from '../messages';

/** Nobody orders for an hour, by a card or for a sum that the page hasn't shown yet, nor by another way than it shows. */
const selectIsAwaited = (state: CheckoutState, provider: StateProvider, hasTool: boolean): boolean =>
  selectIsTransferring(provider) ||
  state.paymentToolsModuleId === undefined ||
  selectIsPromocodeChanging(provider, state.promocodesInstanceId) ||
  (state.isNewSlotsEnabled && state.deliveryDatesInstanceId === undefined) ||
  selectIsNewSlotsLoadingFromStateProvider(provider, state.deliveryDatesInstanceId) ||
  (!hasTool && getPaymentToolsStateFromStateProvider(provider)?.type === EPaymentsState.LOADING);

/** Another hour or way to pay may cost more. A press before the new sum shows would have to be made again. */
const selectMayCostMore = (state: CheckoutState, provider: StateProvider, order: CurrentOrder): boolean =>
  selectIsSlotSaving(provider, state.deliveryDatesInstanceId) ||
  (selectIsPaymentToolSavingFromStateProvider(provider) &&
    (isBankPrice(order) || getCosts(order).bonuses > 0));

const selector = (state: CheckoutState, provider: StateProvider) => {
  const {formInstanceId, isLoading} = state;
  const order = getCurrentOrderFromStateProvider(provider);
  const read = <Value,>(field: string) =>
    getFormFieldValueFromStateProvider(formInstanceId, provider, field) as Value | null | undefined;
  const tool = read<PaymentTool>('paymentTool');
  const hasCompany = getSelectedCompanyIdFromStateProvider(provider) !== null;
  return {
    isPlacing: isLoading,
    isLoading:
      selectIsAwaited(state, provider, Boolean(tool)) ||
      (order !== undefined && selectMayCostMore(state, provider, order)),
    isReady: order !== undefined,
    title: getConfirmButtonTitle(tool, hasCompany, !isRequisitesMissing(read('requisites'))),
    testID: getConfirmButtonTestId(tool, 'Checkout'),
    price: getPriceToPay(order),
    isPriceUpdating: selectIsCountedAnew(state, provider),
    bankDiscount: order?.pricesBank?.itemDiscountTotal ?? 0,
    isBankPrice: isBankPrice(order),
    isBNPLSelected: tool ? isInstallment(tool) : false,
    isFaceAsked: isFaceAskedFor(order),
  };
};

/** Whoever has closed the advice finds it again over the button. */
const useIsFaceNeeded = (isAsked: boolean): boolean => {
  const isEnabled = useMemo(() => isAsked && BiometricAuthModule.shared.isEnabled, [isAsked]);
  return useComputed(() => isEnabled && !BiometricAuthModule.shared.state.get().isVerified, [isEnabled]);
};

/** The next step of the checkout's page, and what the customer sees while it is done. */
export const CheckoutFooter = ({instanceId}: {readonly instanceId: string}) => {
  const [shown, dispatch] = useSpawnedModule<CheckoutState, Msg, ReturnType<typeof selector>>(
    instanceId,
    selector,
  );
  const submit = useCallback(() => dispatch(placingMsgs.PlaceOrder()), [dispatch]);
  const adviseOnAge = useCallback(() => dispatch(msgs.ageAdvicePressed()), [dispatch]);
  const {isPlacing, isReady, title, testID, isFaceAsked, ...sums} = shown;
  const isPressed = useWholePress(isPlacing);
  const isBiometry = useIsFaceNeeded(isFaceAsked);
  return (
    <>
      {isReady ? (
        <CheckoutScreenFooter
          {...sums}
          isLoading={isPressed || sums.isLoading}
          testID="Checkout"
          submitButtonTestID={testID}
          submitButtonTitle={title}
          isBiometry={isBiometry}
          onBiometricsBannerPress={adviseOnAge}
          onSubmit={submit}
        />
      ) : null}
      <CheckoutProcessingModal />
    </>
  );
};
