export {AboveScreens} from './src/views/above-screens';
export {GlobalLoader} from './src/views/global-loader';
export {
  useFullscreenLoader,
  useLoading,
  useShowLoadingByFlag,
  useShowLoadingByFlagWhileMounted,
} from './src/views/hooks';
