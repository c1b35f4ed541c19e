export {makeAmountUpdater} from './src/amounts';
export {getAnalyticsExecutorRole} from './src/analytics';
export {publicOrderTipsTransferApi} from './src/api';
export {
  EOrderTipsTransferScreens,
  ORDER_TIPS_TRANSFER_STACK_NAME,
  orderTipsTransferDefinitionId,
} from './src/ids';
export {StateTypes} from './src/state';
