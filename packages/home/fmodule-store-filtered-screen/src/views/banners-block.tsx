import type {SharedValue} from '@lmco/core-animation/views';
import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {AdsModule} from '@lmco/fmodule-ads/views';
import {memo} from 'react';

type Props = {
  readonly adsBannersInstID: string;
  /** Of the list. */
  readonly scrollY: SharedValue<number>;
  /** Stores stand below it too: it belongs to their island. */
  readonly isAmongStores?: boolean;
  /** What stands below the stores was there before them. */
  readonly isPlaceSeen?: boolean;
  readonly testID?: string;
};

/** Advertising in a list of stores. The screen that started it ends it. */
export const BannersBlock = memo((props: Props) => {
  const {adsBannersInstID, scrollY, isAmongStores = false, isPlaceSeen = false, testID} = props;
  const {styles} = useStyles(stylesheet);
  return (
    <AdsModule
      instanceID={adsBannersInstID}
      addOnDisposeCallback={noop}
      scrollY={scrollY}
      opensUnseen
      isPlaceSeen={isPlaceSeen}
      style={isAmongStores ? styles.among : styles.below}
      testID={testID}
    />
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  among: {paddingVertical: paddings.x4, backgroundColor: colors.surface.surfacePrimary},
  below: {marginVertical: paddings.x4},
}));
