import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Counter, GoodsPrice, Photo, Typography} from '@lmco/dsgn-sstm/views';
import type {Product} from '@lmco/smodule-products';
import {getLineItemInfo} from '@lmco/smodule-products';
import {useShownPhoto} from '@lmco/smodule-products/views';
import {View} from 'react-native';
import {AdditionalCardInfo} from './additional-card-info';

const PHOTO_SIZE = 72;

type Props = {
  readonly product: Product;
  readonly productCount: number;
  readonly onChange: (productCount: number) => void;
};

/** A product with its photo, price and quantity. */
export const AdditionalCartItem = ({product, productCount, onChange}: Props) => {
  const {styles} = useStyles(stylesheet);
  const photo = useShownPhoto(product, PHOTO_SIZE);
  const {quantityLabel, total} = getLineItemInfo({packs: productCount}, product);
  return (
    <View style={styles.row}>
      <Photo source={photo} width={PHOTO_SIZE} />
      <View style={styles.texts}>
        <Typography.BodyM numberOfLines={2}>{product.name}</Typography.BodyM>
        <AdditionalCardInfo
          price={product.price}
          countTwoOrMore={productCount > 1}
          humanVolume={product.humanVolume}
        />
        <View style={styles.sum}>
          <View style={styles.price} testID="AdditionalOrderPrice">
            <GoodsPrice value={total} size="l" />
          </View>
          <Counter
            quantityLabel={quantityLabel}
            isAtMinimum={productCount < 2}
            isAtMaximum={productCount >= (product.maxPerOrder || Number.POSITIVE_INFINITY)}
            onPlusPress={() => onChange(productCount + 1)}
            onMinusPress={() => onChange(productCount - 1)}
            testID="AdditionalOrder"
          />
        </View>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {flexDirection: 'row', gap: paddings.x6, paddingHorizontal: paddings.x8, paddingVertical: paddings.x8},
  texts: {flex: 1, gap: paddings.x1},
  sum: components.rowAISB,
  // The counter has a gap of its own.
  price: {marginTop: paddings.x6},
}));
