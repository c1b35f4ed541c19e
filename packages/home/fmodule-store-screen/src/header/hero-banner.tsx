import {noop} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Skeleton} from '@lmco/dsgn-sstm/views';
import {AdsModule} from '@lmco/fmodule-ads/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {useHeaderAnimationContext} from '../views/contexts';
import {ADDRESS_BLOCK_HEIGHT} from './measures';

/** As high as the header without a banner: nothing jumps when none comes. */
export const HeroBannerSkeletonNew = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.skeleton}>
      <Skeleton padding={0} />
    </View>
  );
};

type Props = PropsWithChildren<{
  readonly bannerInstanceId: string;
  /** 0 until the banner has told it. */
  readonly height: number;
}>;

/** Advertising that reaches the upper edge; the address lies over it. */
export const StoreScreenHeroBanner = ({bannerInstanceId, height, children}: Props) => {
  const {styles} = useStyles(stylesheet);
  const {scrollY} = useHeaderAnimationContext();
  return (
    <View>
      {height ? null : <HeroBannerSkeletonNew />}
      {/* Its code comes after it. */}
      <View style={{minHeight: height}}>
        <AdsModule
          instanceID={bannerInstanceId}
          scrollY={scrollY}
          animated={false}
          addOnDisposeCallback={noop}
          testID="HeroBanner"
        />
      </View>
      <View style={styles.over}>{children}</View>
    </View>
  );
};

const stylesheet = createStyleSheet((_, {insets}) => ({
  skeleton: {height: insets.top + ADDRESS_BLOCK_HEIGHT},
  over: {position: 'absolute', top: insets.top, left: 0, right: 0},
}));
