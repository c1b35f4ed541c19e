import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import type {AdsFlags} from '@lmco/fmodule-ads';
import {BIG_BANNER_HEIGHT, StandaloneAdsModule} from '@lmco/fmodule-ads/views';
import {selectStoresWithBrandZoneFromStateProvider} from '@lmco/smodule-ads-brand-zone-stores';
import type {ComponentProps} from 'react';
import {View} from 'react-native';

export const AdsBrandZoneSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.zone} testID="AdsBrandZoneSkeleton">
      <Skeleton padding={0}>
        <Rectangle width="100%" height={BIG_BANNER_HEIGHT} borderRadius={styles.corner.borderRadius} />
      </Skeleton>
    </View>
  );
};

type Props = Pick<ComponentProps<typeof StandaloneAdsModule>, 'scrollY' | 'testID'> & {
  /** Instance ID of the page that contains the banner. */
  readonly pageId: string;
  readonly flags: AdsFlags;
};

/** Large banner of a store. If the store is known to have one, a skeleton reserves its place. */
export const BrandZone = ({pageId, flags, ...props}: Props) => {
  const [hasZone] = useSpawnedModule(pageId, (_page, provider) =>
    selectStoresWithBrandZoneFromStateProvider(provider).includes(Number(flags.storeId)),
  );
  return (
    <StandaloneAdsModule
      flags={flags}
      SkeletonComponent={hasZone ? AdsBrandZoneSkeleton : undefined}
      {...props}
    />
  );
};

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  zone: {height: BIG_BANNER_HEIGHT, marginHorizontal: paddings.x6},
  corner: {borderRadius: roundings.x12},
}));
