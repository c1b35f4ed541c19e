export {DGisDeliveryMap} from './src/views/delivery-map';
export {MapEmptyDataBox} from './src/views/map-empty-data-box';
export {useDeliveryMapMarkers} from './src/views/use-delivery-map-markers';
export {useSmoothPosition} from './src/views/use-smooth-position';
