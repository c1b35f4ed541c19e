import type {SharedValue} from '@lmco/core-animation/views';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import type {ComponentType} from 'react';
import {type LayoutChangeEvent, type StyleProp, View, type ViewStyle} from 'react-native';
import {AdsModule} from './ads-module';
import type {AdsFlags} from './flags';
import {useSpawnAdsModel} from './hooks';
import {ads} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

type Insets = {readonly top: number; readonly bottom: number};

type Props = {
  /** Other values begin another placement. */
  readonly flags: AdsFlags;
  /** Of the list around it; without one it is taken to be in sight as the flags say. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly insets?: Insets;
  /** Shown until the answer is there. */
  readonly SkeletonComponent?: ComponentType;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
};

const NO_INSETS: Insets = {top: 0, bottom: 0};

/** A placement that lives as long as this view. */
export const StandaloneAdsModule = (props: Props) => {
  const {flags, scrollY, SkeletonComponent, insets = NO_INSETS, style, testID} = props;
  const isOnScreen = scrollY ? false : flags.isOnScreen;
  const {instanceID} = useSpawnAdsModel({...flags, isOnScreen});
  const [isLoading] = useSpawnedModule<State | undefined, Msg, boolean>(
    instanceID ?? '',
    state => state?.type === 'LOADING',
  );
  if (!instanceID) return null;
  if (!isLoading || !SkeletonComponent)
    return <AdsModule instanceID={instanceID} scrollY={scrollY} style={style} testID={testID} />;
  const measure = ({nativeEvent: {layout}}: LayoutChangeEvent) =>
    ads.dispatch(msgs.skeletonLayout(layout.height - insets.top - insets.bottom), instanceID);
  return (
    <View onLayout={measure} style={style}>
      <SkeletonComponent />
    </View>
  );
};
