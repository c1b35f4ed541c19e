export {moduleDefinition} from './src/module';
export {OrderTipsTransferErrorScreen} from './src/views/order-tips-transfer-error-screen';
export {
  HumaneTorvenTipsTransferScreen,
  OrderTipsTransferScreen,
} from './src/views/order-tips-transfer-screen';
export {OrderTipsTransferStack} from './src/views/order-tips-transfer-stack';
export {OrderTipsTransferStatusScreen} from './src/views/order-tips-transfer-status-screen';
export {HumaneTorvenToolsModal} from './src/views/payment-tools-modal';
export {ThanksForTips} from './src/views/thanks-for-tips';
export {TorvenAchievementModal} from './src/views/torven-achievement-modal';
