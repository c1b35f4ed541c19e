export {ViewPortDetector, ViewPortDetectorContext} from './src/views/viewport-detector';
