export {
  getPaymentToolsStateFromEnv,
  getPaymentToolsStateFromStateProvider,
  paymentsPublicApi,
  selectInstallmentToolFromStateProvider,
  selectIsPaymentToolSavingFromEnv,
  selectIsPaymentToolSavingFromStateProvider,
  selectIsPaymentToolsReadyToFetchLimits,
} from './src/api';
export {regBankPayCheck} from './src/bank-pay';
export type {CreditCard} from './src/cards';
export {buildCardNumber, CreditCardSchema, EPaymentCardType, toPaymentCardType} from './src/cards';
export {handleFetch, REQUEST_ID} from './src/fetch';
export {
  CHECKED_OPAY_AVAILABLE,
  makeSaveSelectedToolMsg,
  makeSubscribeMsg,
  makeUnsubscribeMsg,
  SAVE_TOOL_RECEIVED,
} from './src/messages';
export type {PaymentTool, SortedPaymentTools} from './src/server';
export {
  EPaymentToolKind,
  EPaymentToolType,
  PaymentToolSchema,
  PRIMARY_GATEWAY,
  SortedPaymentToolsHttpSchema,
} from './src/server';
export type {
  PaymentsState,
  PaymentsStateType,
  SaveResult,
  StateTypeChange,
} from './src/state';
export {EPaymentsState} from './src/state';
export {
  extractLastFourDigits,
  getBankNameFromTool,
  getUPIToolId,
  isCardOfOtherPayer,
  isDisabled,
  isInstallment,
  isSPICard,
  isToolCorporate,
  isToolValidForExtraVekto,
} from './src/tools';
