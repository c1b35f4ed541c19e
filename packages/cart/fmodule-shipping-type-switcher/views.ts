export {ShippingTypeSwitcherWidget} from './src/views/shipping-type-switcher';
