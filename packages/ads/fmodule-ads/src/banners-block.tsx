import type {SharedValue} from '@lmco/core-animation/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {useIsComponentOnScreenScrollReaction} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {AdsModule, useAdsModuleHeight} from './ads-module';

type DetectorProps = PropsWithChildren<{
  /** How far the page around it is scrolled. */
  readonly scrollY: SharedValue<number>;
  readonly callback: (isOnScreen: boolean) => void;
  readonly style?: StyleProp<ViewStyle>;
}>;

/** Tells when its content scrolls into sight, and out of it. */
export const VisibilityDetector = ({scrollY, callback, style, children}: DetectorProps) => (
  <View
    {...useIsComponentOnScreenScrollReaction({scrollY, onChange: callback, needToMeasureInWindow: true})}
    style={style}
  >
    {children}
  </View>
);

type Props = {
  readonly scrollY: SharedValue<number>;
  readonly handleIsOnScreenAdsBanner: (isOnScreen: boolean) => void;
  readonly adsInstanceID: string;
  readonly testID?: string;
};

/** Advertising from edge to edge of a page with insets. Whoever started the placement ends it. */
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
