export {moduleDefinitionId, ORDER_RECEIPTS_MODAL, ORDER_SCREEN} from './src/ids';
export {msgs} from './src/messages';
export type {OrderScreenFlags} from './src/state';
