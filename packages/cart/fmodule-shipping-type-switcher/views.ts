export type {ShippingTypeSwitcherProps} from './src/views/shipping-type-switcher';
export {ShippingTypeSwitcherWidget} from './src/views/shipping-type-switcher';
