export {getAnalyticSource} from './src/analytic-source';
export {publicCSShippingTypeSwitcherApi} from './src/api';
export {
  getIsCSShippingMethodSwitchAvailable,
  getIsCSShippingMethodSwitchAvailableByEnv,
  getIsCSShippingMethodSwitchAvailableByStateProvider,
} from './src/availability';
export {SHIPPING_METHOD_BUTTONS_DEFAULT, SHIPPING_METHOD_BUTTONS_PICKUP_POINT} from './src/buttons';
export {moduleId} from './src/ids';
export {getShippingMethodsItems} from './src/items';
