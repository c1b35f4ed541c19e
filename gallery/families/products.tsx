import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {
  Badge,
  ButtonCounter,
  ButtonDefault,
  FormattedPrice,
  HeartButton,
  Illustration,
  Price,
  Typography,
} from '@lmco/dsgn-sstm/views';
import {useStableCallback} from '@lmco/utils-views/views';
import {memo} from 'react';
import {View} from 'react-native';
import {ProductList, type RowProps} from '../products';

const Row = memo(({product, isLiked, count, onLike, onCount}: RowProps) => {
  const {styles} = useStyles(stylesheet);
  const {id, name, volume, price, oldPrice, discount, picture} = product;
  const add = useStableCallback(() => onCount(id, count + 1));
  const remove = useStableCallback(() => onCount(id, count - 1));
  const like = useStableCallback(() => onLike(id));
  return (
    <View testID="product" style={styles.row}>
      <Illustration source={picture} width={88} height={88} rounding={12} />
      <View style={styles.texts}>
        <View style={styles.prices}>
          <FormattedPrice price={price} />
          {oldPrice ? <Price value={oldPrice} size="s" mode="strikethrough" /> : null}
          {discount ? (
            <View>
              <Badge content={discount} />
            </View>
          ) : null}
        </View>
        <Typography.BodyM numberOfLines={2}>{name}</Typography.BodyM>
        <View style={styles.end}>
          <Typography.BodyS style={styles.volume}>{volume}</Typography.BodyS>
          <View style={styles.counter}>
            {count === 0 ? (
              <ButtonDefault size="s" title="В корзину" onPress={add} />
            ) : (
              <ButtonCounter size="s" buttonLabel={`${count} шт`} onAddOne={add} onRemoveOne={remove} />
            )}
          </View>
        </View>
      </View>
      <HeartButton isLiked={isLiked} onPress={like} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {
    ...components.row,
    alignItems: 'flex-start',
    gap: paddings.x6,
    padding: paddings.x8,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {flex: 1, gap: paddings.x3},
  prices: {...components.rowAI, gap: paddings.x3},
  end: {...components.rowAISB, gap: paddings.x4},
  volume: {color: colors.text.textSecondary},
  counter: {width: 120},
}));

const Products = () => <ProductList Row={Row} />;

export default Products;
