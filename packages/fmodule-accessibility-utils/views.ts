export {useAccessibilityFocus, useScreenNameAnnounce, useScreenReaderProps} from './src/views/hooks';
