import type {SharedValue} from '@lmco/core-animation/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {AdsModule} from '@lmco/fmodule-ads/views';
import {memo} from 'react';

type Props = {
  readonly adsBannersInstID: string;
  /** Scroll position of the list. */
  readonly scrollY: SharedValue<number>;
  /** Whether more stores follow, so that the ads are part of the stores' card. */
  readonly isBetweenStores?: boolean;
  /** Whether there is content below the stores that is already visible when they load. */
  readonly isContentBelowVisible?: boolean;
  readonly testID?: string;
};

/** Ads in a list of stores. The screen that started the instance also ends it. */
export const BannersBlock = memo((props: Props) => {
  const {adsBannersInstID, scrollY, isBetweenStores = false, isContentBelowVisible = false, testID} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <AdsModule
      instanceID={adsBannersInstID}
      addOnDisposeCallback={noop}
      scrollY={scrollY}
      opensOnlyOffScreen
      hasVisibleContentBelow={isContentBelowVisible}
      style={isBetweenStores ? styles.among : styles.below}
      testID={testID}
    />
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  among: {paddingVertical: paddings.x4, backgroundColor: colors.surface.surfacePrimary},
  below: {marginVertical: paddings.x4},
}));
