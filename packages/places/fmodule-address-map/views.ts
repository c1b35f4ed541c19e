export {EndMark} from './src/views/end-mark';
export {MapScreen} from './src/views/map-screen';
