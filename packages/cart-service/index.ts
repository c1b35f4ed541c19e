export {makeSharedCartService} from './src/cart-service-module';
export {convertShipAddressToAddress} from './src/convert';
export {NoCartError, ServerError, WrongCartError} from './src/errors';
export {CartService} from './src/facade';
export type {
  Cart,
  CartAddress,
  CartCluster,
  CartExtended,
  CartRetailer,
  DeliveryAddress,
  LegacyAddress,
  LegacyExtendedCart,
} from './src/records';
export type {ShipLoss} from './src/server';
