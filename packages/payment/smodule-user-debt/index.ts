export {makeSharedUserDebt, publicUserDebtApi, spawnUserDebtModule} from './src/api';
export {DEBT_BANNER_HEIGHT} from './src/constants';
export {
  DEBT_INFO_CHECKOUT_MODAL,
  DEBT_INFO_MODAL,
  DEBT_NEW_CARD_ADDING,
  instanceModuleId,
} from './src/ids';
