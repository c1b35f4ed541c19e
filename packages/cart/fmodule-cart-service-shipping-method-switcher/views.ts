export type {ShippingMethodSwitcherProps} from './src/views/shipping-method-switcher';
export {ShippingMethodSwitcher} from './src/views/shipping-method-switcher';
export {ShippingMethodTabSwitcher} from './src/views/shipping-method-tab-switcher';
