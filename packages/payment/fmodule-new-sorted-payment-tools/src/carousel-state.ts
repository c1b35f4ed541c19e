import type {StateProvider} from '@lmco/core-runtime';
import {getNeedToShowGatewayWarningFromStateProvider} from '@lmco/payment-tools-gateway-warning';
import type {PaymentsState, PaymentsStateType, PaymentTool} from '@lmco/smodule-payments';
import {
  EPaymentsState,
  getPaymentToolsStateFromStateProvider,
  isDisabled,
  PRIMARY_GATEWAY,
} from '@lmco/smodule-payments';
import type {State} from './state';

export type PaymentsWithAvailability = PaymentsState & {
  readonly isPaymentToolsAvailabilityInfoLoading: boolean;
};

export const getPaymentsStateWithAvailabilityFromStateProvider = (
  provider: StateProvider,
): PaymentsWithAvailability | undefined => {
  const state = getPaymentToolsStateFromStateProvider(provider);
  return state && {...state, isPaymentToolsAvailabilityInfoLoading: state.data.isOlvaPayAvailable === null};
};

export type CarouselState = {
  readonly type: PaymentsStateType;
  readonly isPaymentToolsAvailabilityInfoLoading: boolean;
  readonly tools: readonly PaymentTool[] | undefined;
  readonly selectedId: string | null;
  /** There is nothing to show yet, or the customer has asked for something new. */
  readonly isLoading: boolean;
  readonly isServerError: boolean;
  readonly isEmptyTools: boolean;
  readonly areAllDisabled: boolean;
  readonly isGatewayWarningShown: boolean;
  readonly isRecoveredShown: boolean;
};

const withBadge = (tool: PaymentTool, text: string | undefined): PaymentTool =>
  text ? {...tool, badges: [{text}, ...tool.badges]} : tool;

export const selectPaymentCarouselState = (
  state: State,
  provider: StateProvider,
  readPayments: typeof getPaymentsStateWithAvailabilityFromStateProvider,
): CarouselState => {
  const payments = readPayments(provider);
  const type = payments?.type ?? EPaymentsState.LOADING;
  const isServerError = type === EPaymentsState.FAILURE;
  const isWaiting = type === EPaymentsState.LOADING;
  const tools = payments?.data.tools?.map(tool => withBadge(tool, state.vektoExtraBadges[tool.id]));
  const gateway = payments?.data.currentGateway;
  return {
    type,
    isPaymentToolsAvailabilityInfoLoading: payments?.isPaymentToolsAvailabilityInfoLoading ?? false,
    tools,
    selectedId: state.selectedToolId,
    isLoading: isWaiting && (!tools || state.isUpdatePressed),
    isServerError,
    isEmptyTools: type === EPaymentsState.READY && tools?.length === 0,
    areAllDisabled: !isServerError && Boolean(tools?.length) && tools!.every(isDisabled),
    isGatewayWarningShown:
      !isServerError &&
      gateway !== undefined &&
      gateway !== PRIMARY_GATEWAY &&
      getNeedToShowGatewayWarningFromStateProvider(provider),
    isRecoveredShown: state.isRecoveredAfterUpdate && !isServerError,
  };
};
