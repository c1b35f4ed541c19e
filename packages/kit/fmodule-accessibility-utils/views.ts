export {useInCartAnnounce, useTotalAnnounce} from './src/views/cart-hooks';
export {
  useAccessibilityFocus,
  useChangeAnnounce,
  useMessageTimeout,
  useResultAnnounce,
  useScreenReaderProps,
} from './src/views/hooks';
export {useScreenNameAnnounce} from './src/views/screen-name';
