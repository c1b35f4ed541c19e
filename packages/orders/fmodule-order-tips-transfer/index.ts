export {makeAmountUpdater} from './src/amounts';
export {getAnalyticsExecutorRole} from './src/analytics';
export {publicOrderTipsTransferApi} from './src/api';
export type {TipsTransferFlags} from './src/ids';
export {
  EOrderTipsTransferScreens,
  ORDER_TIPS_TRANSFER_STACK_NAME,
  orderTipsTransferDefinitionId,
} from './src/ids';
export type {TipsTransferHttpSchema} from './src/server';
export {StateTypes} from './src/state';
