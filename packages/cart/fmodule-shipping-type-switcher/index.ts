export {choosePickup, publicShippingTypeSwitcherApi, spawnShippingTypeSwitcherModule} from './src/api';
export {shippingSwitcherInstanceModuleId, shippingSwitcherModuleId} from './src/ids';
export {
  selectIsShippingTypeSwitcherEnabled,
  selectIsShippingTypeSwitcherEnabledFromEnv,
  selectIsTransferring,
  selectNextDeliveryMethod,
} from './src/selectors';
