import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';

export const NORMAL_CARD_COVER_HEIGHT = 180;
export const SMALL_CARD_COVER_HEIGHT_NEW = 120;
const SMALL_CARD_WIDTH = 188;

type ContentProps = {
  /** Height of the picture. */
  readonly height: number;
  readonly lineHeight: number;
  readonly panelPaddingTop: number;
  readonly panelPaddingBottom: number;
  /** Whether it is for the shelf of previous orders, whose cards have no rating. */
  readonly isOrderedShelf?: boolean | undefined;
};

export const RestaurantCardSkeletonContent = (props: ContentProps) => {
  const {height, lineHeight, panelPaddingTop, panelPaddingBottom, isOrderedShelf = false} = props;
  const {styles, theme} = useStyles(stylesheet);
  const {x2, x10} = theme.roundings;
  return (
    <View style={styles.card}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={height} radius={x10} />
        <View style={[styles.panel, {paddingTop: panelPaddingTop, paddingBottom: panelPaddingBottom}]}>
          <View style={styles.name}>
            <Rectangle width={156} height={lineHeight} radius={x2} />
          </View>
          {isOrderedShelf ? null : <Rectangle width={48} height={lineHeight} radius={x2} />}
        </View>
        <Rectangle width={88} height={18} radius={x2} />
      </Skeleton>
    </View>
  );
};

/** Skeleton of a restaurant in the list. */
export const RestaurantCardSkeleton = memo(() => (
  <RestaurantCardSkeletonContent
    height={NORMAL_CARD_COVER_HEIGHT}
    lineHeight={20}
    panelPaddingTop={12}
    panelPaddingBottom={6}
  />
));

/** Skeleton of a restaurant on a shelf. */
export const RestaurantSmallCardSkeleton = memo(({isOrderedShelf}: Pick<ContentProps, 'isOrderedShelf'>) => (
  <View style={useStyles(stylesheet).styles.small}>
    <RestaurantCardSkeletonContent
      height={SMALL_CARD_COVER_HEIGHT_NEW}
      lineHeight={22}
      panelPaddingTop={8}
      panelPaddingBottom={4}
      isOrderedShelf={isOrderedShelf}
    />
  </View>
));

/** Shown below the last restaurant while the next page loads. */
export const RestaurantFetchingMoreListSkeleton = memo(() => (
  <View style={useStyles(stylesheet).styles.more}>
    <RestaurantCardSkeleton />
  </View>
));

export const FoundRestaurantsInfoSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.found}>
      <Skeleton padding={0}>
        <Rectangle width={164} height={20} radius={10} />
        <Rectangle width={64} height={20} radius={10} />
      </Skeleton>
    </View>
  );
});

export const ETA_BLOCK_HEIGHT = 48;

/** Skeleton of the line with the delivery time. */
export const RestaurantEtaSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.eta}>
      <Skeleton padding={0}>
        <Rectangle width={24} height={24} radius={12} />
        <View style={styles.etaTexts}>
          <Rectangle width="50%" height={16} radius={8} />
          <Rectangle width="30%" height={16} radius={8} />
        </View>
        <Rectangle width={24} height={24} radius={12} />
      </Skeleton>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  card: components.hidden,
  panel: {...components.rowAISB, gap: paddings.x4},
  name: {...components.hidden, flexShrink: 1},
  small: {width: SMALL_CARD_WIDTH, backgroundColor: colors.surface.surfacePrimary},
  more: {paddingTop: paddings.x12, backgroundColor: colors.surface.surfacePrimary},
  found: components.rowAISB,
  eta: {
    ...components.rowAI,
    height: ETA_BLOCK_HEIGHT,
    paddingHorizontal: paddings.x8,
    borderTopLeftRadius: roundings.x8,
    borderTopRightRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  etaTexts: {flex: 1, alignItems: 'center', gap: paddings.x2},
}));
