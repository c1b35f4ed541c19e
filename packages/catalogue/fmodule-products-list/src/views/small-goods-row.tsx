/*
 * Lays out one list row as small cards whose width follows from the window and whose height is
 * shared with the skeleton. A row entry supplies the list-side data, such as badges and totals,
 * while the product itself is looked up by id in `goods`. Presses hand the row entry back to
 * `controls`, so the cards hold no cart logic.
 */
import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {SEPARATOR_PRODUCT_CARD_HEIGHT, SMALL_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import type {ProductCard} from '@lmco/smodule-product-card/views';
import {SmallCard} from '@lmco/smodule-product-card/views';
import type {FeedProduct, ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {isProductLike} from '@lmco/smodule-product-list-paginator';
import {type ComponentProps, memo} from 'react';
import {useWindowDimensions, View} from 'react-native';

const CARDS_IN_ROW = 3;
const GAP = EPaddings.x4;
const CARD_PADDING = EPaddings.x2;

/**
 * The padding counts twice, above and below the card. `ProductSkeletonSmall` takes this height
 * too, so a loaded row replaces its skeleton without a jump.
 */
export const SMALL_GOODS_HEIGHT = SMALL_PRODUCT_CARD_HEIGHT + 2 * CARD_PADDING;

type Props = {
  readonly row: readonly ProductListEntity[];
  /** All products of the list. */
  readonly goods: readonly FeedProduct[];
  readonly controls: ComponentProps<typeof ProductCard>['controls'];
  /** The products come from several stores, so cards show the store's logo. */
  readonly hasSeveralStores: boolean;
};

const toRetailer = ({retailerName, retailerLogoUrl}: FeedProduct) => ({
  name: retailerName ?? '',
  appearance: {miniLogoImage: retailerLogoUrl ?? '', backgroundColor: 'transparent'},
});

/** Three small cards side by side. */
export const SmallGoodsRow = memo(({row, goods, controls, hasSeveralStores}: Props) => {
  const {styles} = useStyles(stylesheet);
  // Three cards need four gaps: two between them and one at each edge. With a gap of 16, a window
  // of 364 would give (364 - 64) / 3 = 100 for a card.
  const cell = (useWindowDimensions().width - (CARDS_IN_ROW + 1) * GAP) / CARDS_IN_ROW;
  return (
    <View style={styles.row}>
      {row.filter(isProductLike).map((item, place) => {
        // An entry without a match in `goods` gets no card. The others keep their width, because
        // it doesn't depend on how many there are.
        const product = goods.find(({id}) => id === item.id);
        return product ? (
          <View key={place} style={[styles.card, {width: cell}]}>
            <SmallCard
              product={product}
              retailer={hasSeveralStores ? toRetailer(product) : undefined}
              productBadges={item.productBadges}
              packs={item.packs}
              total={item.total}
              isAgeConfirmed={item.originalImage === undefined}
              width={cell - 2 * CARD_PADDING}
              onPress={() => controls.onPressCardHandler(item)}
              onPlusPress={() => controls.onPlusPressHandler(item)}
              onMinusPress={() => controls.onMinusPressHandler(item)}
              onAmountPress={() => controls.onOpenCustomInput(item)}
              testID={`Product.${item.id}`}
            />
          </View>
        ) : null;
      })}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, roundings, colors}) => ({
  row: {
    ...components.row,
    gap: GAP,
    marginBottom: SEPARATOR_PRODUCT_CARD_HEIGHT,
    paddingHorizontal: GAP,
  },
  card: {
    ...components.hidden,
    padding: CARD_PADDING,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
