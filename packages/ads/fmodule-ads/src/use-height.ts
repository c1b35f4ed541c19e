import {useSpawnedModule} from '@lmco/core-runtime/views';
import {useWindowDimensions} from 'react-native';
import {getAdsComponentHeight} from './height';
import type {Msg} from './messages';
import type {State} from './state';

const getHeight = (state: State | undefined): number => (state ? getAdsComponentHeight(state) : 0);

/** Returns the current height of a placement, or 0 while it shows nothing. */
export const useAdsModuleHeight = ({instanceID}: {readonly instanceID: string | undefined}): number => {
  // Banners are as wide as the window. Another width re-renders the component, so the selector runs again.
  const {width} = useWindowDimensions();
  const [height] = useSpawnedModule<State | undefined, Msg, number>(instanceID ?? '', state =>
    width ? getHeight(state) : 0,
  );
  return height ?? 0;
};
