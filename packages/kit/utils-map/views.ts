export {MapView} from './src/views/map-view';
export {MarkerView} from './src/views/marker-view';
