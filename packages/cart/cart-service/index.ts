export {makeSharedCartService} from './src/cart-service-module';
export {
  convertToCompatibleIProduct,
  getGroupedOptions,
  getMarks,
  getProductOptionsByCartCall,
} from './src/compatible-product';
export {
  convertCartDtoToCart,
  convertExtendedCartToLegacyExtendedCart,
  convertShipAddressToAddress,
} from './src/convert';
export type {DeletionParams} from './src/deleted-cluster';
export type {DeliveryMethodOutcome} from './src/delivery-methods';
export {getDefaultErrorHandler} from './src/error-handler';
export {MoveDeclinedError, NoCartError, ServerError, WrongCartError} from './src/errors';
export {CartService} from './src/facade';
export type {AnsweredChange, BatchResult, ItemChange, StoreInCart} from './src/facade-items';
export {getLineKey} from './src/items';
export type {ListedItem} from './src/listed-item';
export type {AddressConflict} from './src/move-question';
export {areAllOffersLost, makeAskBeforeMoveEffect} from './src/move-question';
export type {ProductPlace} from './src/product';
export {toSelector, withChoice} from './src/product';
export type {
  Cart,
  CartAddress,
  CartCluster,
  CartExtended,
  CartRetailer,
  DeliveryAddress,
  LegacyExtendedCart,
} from './src/records';
export type {CartExtendedDTO, GiftOffer, RteExtension, ShipLoss} from './src/server';
export {
  BnplScheduleSchema,
  CartExtendedHttpSchema,
  CartHttpSchema,
  ExtendedItemDTOSchema,
  RteExtensionHttpSchema,
  ShipLossHttpSchema,
} from './src/server';
export {describeCartChange, listNames} from './src/texts';
export {withProduct} from './src/undescribed-product';
