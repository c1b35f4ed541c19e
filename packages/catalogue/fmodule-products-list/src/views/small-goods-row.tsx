import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {SEPARATOR_PRODUCT_CARD_HEIGHT, SMALL_PRODUCT_CARD_HEIGHT} from '@lmco/smodule-product-card';
import type {ProductCard} from '@lmco/smodule-product-card/views';
import {SmallCard} from '@lmco/smodule-product-card/views';
import type {FeedProduct, ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {isProductLike} from '@lmco/smodule-product-list-paginator';
import {type ComponentProps, memo} from 'react';
import {useWindowDimensions, View} from 'react-native';

const IN_ROW = 3;
const GAP = EPaddings.x4;
const FRAME = EPaddings.x2;

export const SMALL_GOODS_HEIGHT = SMALL_PRODUCT_CARD_HEIGHT + 2 * FRAME;

type Props = {
  readonly row: readonly ProductListEntity[];
  /** All products of the list. */
  readonly goods: readonly FeedProduct[];
  readonly controls: ComponentProps<typeof ProductCard>['controls'];
  /** The products come from several stores, so cards show the store's logo. */
  readonly areShopsMixed: boolean;
};

const shopOf = ({retailerName, retailerLogoUrl}: FeedProduct) => ({
  name: retailerName ?? '',
  appearance: {miniLogoImage: retailerLogoUrl ?? '', backgroundColor: 'transparent'},
});

/** Three small cards side by side. */
export const SmallGoodsRow = memo(({row, goods, controls, areShopsMixed}: Props) => {
  const {styles} = useStyles(stylesheet);
  const cell = (useWindowDimensions().width - (IN_ROW + 1) * GAP) / IN_ROW;
  return (
    <View style={styles.row}>
      {row.filter(isProductLike).map((item, place) => {
        const product = goods.find(({id}) => id === item.id);
        return product ? (
          <View key={place} style={[styles.card, {width: cell}]}>
            <SmallCard
              product={product}
              retailer={areShopsMixed ? shopOf(product) : undefined}
              productBadges={item.productBadges}
              packs={item.packs}
              total={item.total}
              isAgeConfirmed={item.originalImage === undefined}
              width={cell - 2 * FRAME}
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
    padding: FRAME,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
}));
