export {AboveScreens} from './src/views/above-screens';
export {GlobalLoader} from './src/views/global-loader';
export {blockContentBelow} from './src/views/hold-below';
export {
  useAboveLoader,
  useFullscreenLoader,
  useLoading,
  useShowLoadingByFlag,
  useShowLoadingByFlagWhileMounted,
} from './src/views/hooks';
