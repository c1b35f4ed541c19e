import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ProductCard} from '@lmco/smodule-product-card/views';
import {EProductCustomInputTooltipPlace} from '@lmco/smodule-product-custom-input';
import {AmountHint} from '@lmco/smodule-product-custom-input/views';
import type {ProductEntity, ProductListEntity} from '@lmco/smodule-product-list-paginator';
import {isProductLike} from '@lmco/smodule-product-list-paginator';
import {memo} from 'react';
import {View} from 'react-native';
import {
  DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT,
  DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT_WITH_ETA,
} from '../constants';
import {ProductCardPrereplacements} from './product-card-prereplacements';
import type {ProductsListControls} from './use-controls';

type CardProps = {
  readonly controls: ProductsListControls;
  /** The list has products of several stores, so cards show the delivery time. */
  readonly isCardWithETAInfo: boolean;
};

const Card = ({item, controls, isCardWithETAInfo}: CardProps & {readonly item: ProductEntity}) =>
  item.type === 'preReplacement' ? (
    <ProductCardPrereplacements item={item} controls={controls} />
  ) : (
    <>
      <ProductCard
        item={item}
        controls={controls}
        isCardWithETAInfo={isCardWithETAInfo}
        testID={`Product.${item.id}`}
      />
      {/* The list reuses card views. Without the key, the hint could appear on another product. */}
      <AmountHint key={item.id} packs={item.packs} place={EProductCustomInputTooltipPlace.CATALOG} />
    </>
  );

/** Cards side by side. Only a row that has changed renders again. */
export const ProductsRow = memo(
  ({row, ...card}: CardProps & {readonly row: readonly ProductListEntity[]}) => {
    const {styles} = useStyles(stylesheet, {hasEta: card.isCardWithETAInfo});
    const products = row.filter(isProductLike);
    return (
      <View style={styles.row}>
        {products.map((item, place) => (
          <View key={place} style={styles.cell}>
            <Card {...card} item={item} />
          </View>
        ))}
        {products.length === 1 ? <View style={styles.cell} /> : null}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {
    ...components.row,
    gap: paddings.x4,
    paddingHorizontal: paddings.x4,
    variants: {
      hasEta: {
        true: {height: DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT_WITH_ETA},
        false: {height: DEFAULT_VERTICAL_PRODUCT_CARD_HEIGHT},
      },
    },
  },
  cell: {flex: 1},
}));
