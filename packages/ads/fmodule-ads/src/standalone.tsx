import type {SharedValue} from '@lmco/core-animation/views';
import {useSpawnedModule} from '@lmco/core-runtime/views';
import {type ComponentType, useEffect, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {AdsModule} from './ads-module';
import type {AdsFlags} from './flags';
import {useSpawnAdsModel} from './hooks';
import {ads} from './ids';
import type {Msg} from './messages';
import {msgs} from './messages';
import type {State} from './state';

type Insets = {readonly top: number; readonly bottom: number};

type Props = {
  /** Other values start another placement. */
  readonly flags: AdsFlags;
  /** Scroll position of the list that contains this ad. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly insets?: Insets;
  /**
   * Reserves space until the response arrives. Without it, the ad takes up space only once there is something
   * to show.
   */
  readonly SkeletonComponent?: ComponentType | undefined;
  readonly style?: StyleProp<ViewStyle>;
  readonly testID?: string | undefined;
};

const NO_INSETS: Insets = {top: 0, bottom: 0};

/** A placement that runs as long as this component is mounted. */
export const StandaloneAdsModule = (props: Props) => {
  const {flags, scrollY, SkeletonComponent, insets = NO_INSETS, style, testID} = props;
  const {instanceID} = useSpawnAdsModel(flags);
  const [isLoading] = useSpawnedModule<State | undefined, Msg, boolean>(
    instanceID ?? '',
    state => state?.type === 'LOADING',
  );
  const [height, setHeight] = useState<number>();
  useEffect(() => {
    if (instanceID && height !== undefined) ads.dispatch(msgs.skeletonLayout(height), instanceID);
  }, [instanceID, height]);
  const skeleton = SkeletonComponent && (
    <View
      onLayout={({nativeEvent: {layout}}) => setHeight(layout.height - insets.top - insets.bottom)}
      style={style}
    >
      <SkeletonComponent />
    </View>
  );
  return instanceID && !(isLoading && skeleton) ? (
    <AdsModule
      instanceID={instanceID}
      scrollY={scrollY}
      placeholder={skeleton}
      animated={!skeleton}
      style={style}
      testID={testID}
    />
  ) : (
    skeleton
  );
};
