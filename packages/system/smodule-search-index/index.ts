export type {OpenedItem} from './src/effects';
export {
  makeGetCurrentItemSpotligth,
  makeHandleOpenSearchRequest,
  makeRegisterItems,
  makeUnRegisterItems,
} from './src/effects';
export {
  LimitStopligthRetailers,
  makeRestaurantItem,
  makeShopItem,
  readItemId,
  searchTypePhrase,
} from './src/items';
export {makeSpotlight, SpotLightModule} from './src/spotlight-module';
