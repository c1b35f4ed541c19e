import {ELossesType} from '@lmco/smodule-address-losses';
import {selectOrderNumber} from './order/order';
import type {State} from './state';

const isLoading = ({extendedDeliveryAvailabilityCheckData: check}: State): boolean =>
  check.isCheckDeliveryAvailabilityLoading || check.isCheckLossesLoading;

export const selectIsEditAccountAddressFlow = ({navigationParams}: State): boolean =>
  !!navigationParams.accountAddressId;

/** There are no warnings without an order, for a new address, or until everything is loaded. */
const canWarn = (state: State): boolean =>
  selectIsEditAccountAddressFlow(state) && !!selectOrderNumber(state) && !isLoading(state);

export const isDeliveryUnavailableWarning = (state: State): boolean => {
  const {isAddressDeliveryAvailable, lossesType} = state.extendedDeliveryAvailabilityCheckData;
  return canWarn(state) && (isAddressDeliveryAvailable === false || lossesType === ELossesType.ALL);
};

export const isLossesFoundWarning = (state: State): boolean => {
  const {isAddressDeliveryAvailable, lossesType} = state.extendedDeliveryAvailabilityCheckData;
  return (
    canWarn(state) &&
    isAddressDeliveryAvailable === true &&
    lossesType !== undefined &&
    lossesType !== ELossesType.ALL &&
    lossesType !== ELossesType.NO_LOSSES
  );
};

export const selectHasToDisplayWarnings = (state: State) => ({
  hasToDisplayDeliveryUnavailableWarning: isDeliveryUnavailableWarning(state),
  hasToDisplayLossesFoundWarning: isLossesFoundWarning(state),
});

export const selectIsDeliveryAvailabilityLoading = (state: State): boolean =>
  !!selectOrderNumber(state) && isLoading(state);

/** Only a complete house address can be submitted, and only while the field contains it. */
export const checkIfCantSubmit = ({choseAddress, input}: Pick<State, 'choseAddress' | 'input'>): boolean =>
  !choseAddress?.address.street || !choseAddress.address.building || input.value.current.length === 0;
