export {
  useAccessibilityFocus,
  useChangeAnnounce,
  useInCartAnnounce,
  useMessageTimeout,
  useResultAnnounce,
  useScreenReaderProps,
  useTotalAnnounce,
} from './src/views/hooks';
export {useScreenNameAnnounce} from './src/views/screen-name';
