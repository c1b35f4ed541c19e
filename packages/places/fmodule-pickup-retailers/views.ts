export {ConnectedView, OnlyPickupContent, PickupRetailersCarouselConnected} from './src/views/connected';
export {PickupShelf} from './src/views/pickup-shelf';
