import type {SharedValue} from '@lmco/core-animation/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useEffect} from 'react';
import {AdsModule} from './ads-module';
import type {AdsFlags} from './flags';
import {useSpawnAdsModel} from './hooks';
import {useAdsModuleHeight} from './use-height';

type Props = {
  /** Called once there are ads to show. */
  readonly markAsVisible: () => void;
  /** Scroll position of the screen. */
  readonly scrollY: SharedValue<number>;
  readonly testID?: string;
};

const PLACEMENT_FLAGS: AdsFlags = {placement: 'BANNERS_MAIN', isOnScreen: false};

/** Banners among the shelves of the main page. */
export const AdsBannerWrapper = ({markAsVisible, scrollY, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {instanceID} = useSpawnAdsModel(PLACEMENT_FLAGS);
  const hasAds = useAdsModuleHeight({instanceID: instanceID ?? undefined}) > 0;
  useEffect(() => {
    if (hasAds) markAsVisible();
  }, [hasAds, markAsVisible]);
  return instanceID ? (
    <AdsModule
      instanceID={instanceID}
      scrollY={scrollY}
      opensOnlyOffScreen
      style={styles.block}
      testID={testID}
    />
  ) : null;
};

const stylesheet = createStyleSheet(({paddings}) => ({block: {marginBottom: paddings.x4}}));
