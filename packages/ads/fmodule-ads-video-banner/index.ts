export {moduleId} from './src/ids';
export {DEFAULT_VIDEO_HEIGHT, PERF_VIDEO_BOTTOM_BLOCK_HEIGHT} from './src/sizes';
