export {AboveScreens} from './src/views/above-screens';
export {GlobalLoader} from './src/views/global-loader';
export {holdBelow} from './src/views/hold-below';
export {
  useAboveLoader,
  useFullscreenLoader,
  useLoading,
  useShowLoadingByFlag,
  useShowLoadingByFlagWhileMounted,
} from './src/views/hooks';
