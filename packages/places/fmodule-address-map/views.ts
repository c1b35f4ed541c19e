export {MapScreen} from './src/views/map-screen';
export {RouteEndMark} from './src/views/route-end-mark';
