export {JobsCarouselSFS} from './src/sections/job-carousel/view';
export {QuickFiltersSFS} from './src/sections/quick-filters/view';
export {ShippingMethodSwitcher} from './src/sections/shipping-method-switch/view';
