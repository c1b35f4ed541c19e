export {MapScreen} from './src/views/map-screen';
