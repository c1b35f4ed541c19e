export {ADDITIONAL_ORDER_MODAL_SCREEN_NAME} from '@lmco/smodule-additional-order';
export {ADDITIONAL_STACK_WITH_EXT_BUTTON, additionalOrderProduct, definitionId} from './src/ids';
export type {
  KnownProducts,
  LineItemChange,
  LineItemChanges,
  OrderShipment,
  ProductCardInfo,
} from './src/order-products';
export {
  createViewDataForProductsList,
  getMergedLineItemsFromOneStore,
  getProductsFromOrder,
  syncChangeProductsInfo,
} from './src/order-products';
