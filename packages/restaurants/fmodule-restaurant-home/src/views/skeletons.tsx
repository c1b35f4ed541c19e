import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {RestaurantEtaSkeleton} from '@lmco/fmodule-restaurants/views';
import {memo} from 'react';
import {View} from 'react-native';
import {RestaurantHeaderControls} from './header/header-controls';
import {COVER_HEIGHT, COVER_OVERLAP} from './measures';
import {ListSkeletonItem, TaxonsSkeletonItem} from './menu/cells';

type Props = {
  /** Lets the customer leave if loading takes too long. */
  readonly onBackPress?: () => void;
};

export const RestaurantScreenWrapperHeaderSkeleton = memo(({onBackPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.cover} />
      <View style={styles.island}>
        <Skeleton padding={0}>
          <Rectangle width={200} height={28} borderRadius={8} marginBottom={8} />
          <Rectangle width={140} height={16} borderRadius={6} marginBottom={12} />
          <Rectangle width="100%" height={48} borderRadius={24} marginBottom={8} />
        </Skeleton>
        <RestaurantEtaSkeleton />
      </View>
      {onBackPress ? <RestaurantHeaderControls onBackPress={onBackPress} /> : null}
    </>
  );
});

export const RestaurantScreenWrapperListSkeleton = ListSkeletonItem;

/** Skeleton of the screen until its restaurant is known. It has the same shapes, so that nothing moves. */
export const RestaurantScreenWrapperSkeleton = memo((props: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.screen} testID="RestaurantScreenWrapperSkeleton">
      <RestaurantScreenWrapperHeaderSkeleton {...props} />
      <TaxonsSkeletonItem />
      <RestaurantScreenWrapperListSkeleton />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  screen: {...components.hidden, flex: 1, backgroundColor: colors.background.backgroundPrimary},
  cover: {
    height: COVER_HEIGHT,
    marginBottom: -COVER_OVERLAP,
    backgroundColor: colors.surface.surfaceSolidTertiary,
  },
  island: {
    marginBottom: paddings.x4,
    paddingTop: paddings.x8,
    paddingHorizontal: paddings.x8,
    paddingBottom: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
