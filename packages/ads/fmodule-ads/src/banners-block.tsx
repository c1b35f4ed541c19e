import type {SharedValue} from '@lmco/core-animation/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {View} from 'react-native';
import {AdsModule} from './ads-module';
import {useAdsModuleHeight} from './use-height';
import {VisibilityDetector} from './visibility-detector';

type Props = {
  readonly scrollY: SharedValue<number>;
  readonly handleIsOnScreenAdsBanner: (isOnScreen: boolean) => void;
  readonly adsInstanceID: string;
  readonly testID?: string;
};

/**
 * Ads over the full width of a screen that has side margins. The module that started the placement stops it.
 */
export const BannersBlock = ({scrollY, handleIsOnScreenAdsBanner, adsInstanceID, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isShown = useAdsModuleHeight({instanceID: adsInstanceID}) > 0;
  return (
    <VisibilityDetector scrollY={scrollY} callback={handleIsOnScreenAdsBanner}>
      <View style={isShown && styles.placement} testID={testID}>
        <AdsModule instanceID={adsInstanceID} addOnDisposeCallback={noop} />
      </View>
    </VisibilityDetector>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  placement: {
    marginHorizontal: -paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingTop: paddings.x2,
    paddingBottom: paddings.x6,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
