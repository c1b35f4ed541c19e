import {useSpawnedModule} from '@lmco/core-runtime/views';
import {useWindowDimensions} from 'react-native';
import {getAdsComponentHeight} from './height';
import type {Msg} from './messages';
import type {State} from './state';

const readHeight = (state: State | undefined): number => (state ? getAdsComponentHeight(state) : 0);

/** How high the placement is drawn now; 0 while it shows nothing. */
export const useAdsModuleHeight = ({instanceID}: {readonly instanceID: string | undefined}): number => {
  // Banners are as wide as the window: its change draws the view anew, and the selector is another one.
  const {width} = useWindowDimensions();
  const [height] = useSpawnedModule<State | undefined, Msg, number>(instanceID ?? '', state =>
    width ? readHeight(state) : 0,
  );
  return height ?? 0;
};
