export type {PublicState} from './src/api';
export {
  deprecatedAdditionalOrderPublicApi,
  publicAdditionalOrderApi,
  smoduleAdditionalOrderModuleId,
} from './src/api';
export type {AdditionalOrderItem} from './src/item';
export {createAdditionalOrderItemFromShipmentItem} from './src/item';
