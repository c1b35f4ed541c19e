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
  /** Where the carousel is shown, for analytics. */
  readonly place?: Readonly<Record<string, unknown>>;
  /** Receives how many products became visible, counted from the first. */
  readonly onSeen?: (count: number) => void;
};

/** Cards have their own padding, which the row subtracts. */
const CARD_PADDING = 20;

const keyOf = ({id}: Product) => id;

/** Products side by side, each with its counter. */
export const ProductsCarousel = memo(({products, onProductPress, place, onSeen}: ProductsCarouselProps) => {
  const {styles} = useStyles(stylesheet);
  const width = useShelfItemWidth(2);
  const [seen, setSeen] = useState(0);
  const count = products.length;
  return (
    <View>
      <ShelfRow
        gap={0}
        inset={CARD_PADDING}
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
