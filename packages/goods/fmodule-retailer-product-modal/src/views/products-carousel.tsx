import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ShelfRow, Typography, useShelfItemWidth} from '@lmco/dsgn-sstm/views';
import {CartGoodsCard} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {memo, useState} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export type ProductsCarouselProps = {
  readonly products: readonly Product[];
  readonly onProductPress: (product: Product) => void;
  /** What analytics say of where it stands. */
  readonly place?: Readonly<Record<string, unknown>>;
  /** So many, from the first on, have come into sight. */
  readonly onSeen?: (count: number) => void;
};

/** Cards have some room of their own, which the row takes back. */
const INSET = 20;

const keyOf = ({id}: Product) => id;

/** Goods side by side, each with its counter. */
export const ProductsCarousel = memo(({products, onProductPress, place, onSeen}: ProductsCarouselProps) => {
  const {styles} = useStyles(stylesheet);
  const width = useShelfItemWidth(2);
  const [seen, setSeen] = useState(0);
  const count = products.length;
  return (
    <View>
      <ShelfRow
        gap={0}
        inset={INSET}
        data={products}
        keyExtractor={keyOf}
        onSeen={seenCount => {
          setSeen(seenCount);
          onSeen?.(seenCount);
        }}
        renderItem={product => (
          <View style={{width}}>
            <CartGoodsCard product={product} width={width} place={place} onPress={onProductPress} />
          </View>
        )}
      />
      {count > 2 ? (
        <Typography.BodyXs style={styles.counter}>
          {t('counter', {leftNumber: Math.min(Math.max(seen, 1), count), rightNumber: count})}
        </Typography.BodyXs>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings, colors}) => ({
  counter: {alignSelf: 'center', marginTop: paddings.x2, color: colors.text.textTertiary},
}));
