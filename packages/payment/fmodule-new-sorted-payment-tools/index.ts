export type {PaymentTool} from '@lmco/smodule-payments';
export {
  extractLastFourDigits,
  getBankNameFromTool,
  getPaymentToolsStateFromEnv,
  getUPIToolId,
  handleFetch,
  isSPICard,
  isToolCorporate,
  isToolValidForExtraVekto,
  paymentsPublicApi,
  selectInstallmentToolFromStateProvider,
  selectIsPaymentToolSavingFromEnv,
  selectIsPaymentToolSavingFromStateProvider,
  selectIsPaymentToolsReadyToFetchLimits,
} from '@lmco/smodule-payments';
export {
  selectIsToolChosenByCustomer,
  selectIsToolOfPreviousPayer,
  sortedPaymentToolsPublicApi,
} from './src/api';
export {selectAnalyticsBonusesSpendingParams, selectFeatureFlags} from './src/bonuses';
export {definitionId, TUTORIAL_TOOL_ROUTE_NAME} from './src/ids';
export {handlePaymentsStateTypeChanged, initPaymentTools} from './src/init';
export {msgs} from './src/messages';
export {handlePreselectTool} from './src/preselect';
export {getIsInstallmentBlockVisible, getToolNotificationDisabledText} from './src/rules';
export {PAYMENT_TOOL_TUTORIALS_KEY, TUTORIAL_REQUIRED_PAYMENT_TOOLS} from './src/state';
