import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Rectangle, Skeleton} from '@lmco/dsgn-sstm/views';
import {SEPARATOR_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {GoodsCardSkeleton} from '@lmco/smodule-product-card/views';
import {memo} from 'react';
import {View} from 'react-native';
import {SMALL_GOODS_HEIGHT} from './small-goods-row';

export const ProductSkeleton = GoodsCardSkeleton;

/** Skeleton of a card in a row of three. */
export const ProductSkeletonSmall = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.small}>
      <Skeleton padding={0}>
        <Rectangle width="100%" height={SMALL_IMAGE_HEIGHT} radius={16} />
        <View style={styles.smallLines}>
          <Rectangle width="100%" height={16} radius={4} />
          <Rectangle width="60%" height={16} radius={4} />
        </View>
        <Rectangle width="100%" height={40} radius={20} />
      </Skeleton>
    </View>
  );
});

type Props = {
  readonly length?: number;
  /** Shows three cards in a row. */
  readonly isAdsThreeGoodsCollection?: boolean;
  /** Height of a card, if it isn't the default one. */
  readonly cardHeight?: number | undefined;
};

/** Skeleton rows with the same heights and gaps as the real ones. */
export const ListEmptySkeleton = memo((props: Props) => {
  const {length = 3, isAdsThreeGoodsCollection = false, cardHeight} = props;
  const {styles} = useStyles(stylesheet);
  const card = isAdsThreeGoodsCollection ? <ProductSkeletonSmall /> : <ProductSkeleton height={cardHeight} />;
  const places = isAdsThreeGoodsCollection ? [0, 1, 2] : [0, 1];
  return (
    <View style={styles.list}>
      {Array.from({length}, (_, row) => (
        <View key={row} style={styles.row}>
          {places.map(place => (
            <View key={place} style={styles.cell}>
              {card}
            </View>
          ))}
        </View>
      ))}
    </View>
  );
});

export const ROWS_PER_SCREEN = 4;

/** Skeleton of a whole screen of products. */
export const ProductSkeletonList = () => <ListEmptySkeleton length={ROWS_PER_SCREEN} />;

/** Skeleton of the top edges of the next two cards. */
export const FetchMoreLoaderSkeleton = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      {[0, 1].map(place => (
        <View key={place} style={styles.top}>
          <Skeleton padding={0}>
            <Rectangle width="100%" height={FOOTER_SKELETON_HEIGHT} radius={16} />
          </Skeleton>
        </View>
      ))}
    </View>
  );
});

type FooterProps = {readonly isFetchingMore: boolean; readonly isHaveBottomBanner: boolean};

/**
 * End of the list. The skeleton fits into the free space below the list, so nothing jumps when a page has
 * loaded.
 */
export const FetchMoreLoader = memo(({isFetchingMore, isHaveBottomBanner}: FooterProps) => {
  const {theme} = useStyles(stylesheet);
  const {x4, x8, x24} = theme.paddings;
  const height = isFetchingMore ? x4 + (isHaveBottomBanner ? x24 : 0) : isHaveBottomBanner ? x8 : 0;
  return <View style={{height}}>{isFetchingMore ? <FetchMoreLoaderSkeleton /> : null}</View>;
});

const FOOTER_SKELETON_HEIGHT = 72;
const SMALL_IMAGE_HEIGHT = 100;

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  list: {gap: SEPARATOR_PRODUCT_CARD_HEIGHT},
  row: {...components.row, gap: paddings.x4, paddingHorizontal: paddings.x4},
  cell: {flex: 1},
  top: {
    ...components.hidden,
    flex: 1,
    height: FOOTER_SKELETON_HEIGHT,
    padding: paddings.x2,
    paddingBottom: 0,
    borderTopLeftRadius: roundings.x10,
    borderTopRightRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  small: {
    ...components.hidden,
    height: SMALL_GOODS_HEIGHT,
    padding: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  smallLines: {flex: 1, gap: paddings.x2, paddingTop: paddings.x4},
}));
