export {PickupPointMiniBanner} from './src/views/pickup-point-mini-banner';
