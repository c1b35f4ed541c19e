import {memo} from 'react';
import {Image, Pressable, StyleSheet, Text, View} from 'react-native';
import {ProductList, type RowProps} from '../products';

/** The same row out of the platform's views alone: what the kit's comforts are measured against. */
const Row = memo(({product, isLiked, count, onLike, onCount}: RowProps) => {
  const {id, name, volume, price, oldPrice, discount, picture} = product;
  return (
    <View testID="product" style={styles.row}>
      <Image source={picture} style={styles.picture} />
      <View style={styles.texts}>
        <View style={styles.prices}>
          <Text style={styles.price}>{price} ₽</Text>
          {oldPrice ? <Text style={styles.oldPrice}>{oldPrice} ₽</Text> : null}
          {discount ? <Text style={styles.discount}>{discount}</Text> : null}
        </View>
        <Text style={styles.name} numberOfLines={2}>
          {name}
        </Text>
        <View style={styles.end}>
          <Text style={styles.volume}>{volume}</Text>
          <Pressable role="button" style={styles.button} onPress={() => onCount(id, count + 1)}>
            <Text style={styles.buttonText}>{count === 0 ? 'В корзину' : `${count} шт`}</Text>
          </Pressable>
        </View>
      </View>
      <Pressable role="button" aria-label="В избранное" style={styles.heart} onPress={() => onLike(id)}>
        <Text style={styles.name}>{isLiked ? '♥' : '♡'}</Text>
      </Pressable>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', gap: 12, padding: 16, backgroundColor: '#FFFFFF'},
  picture: {width: 88, height: 88, borderRadius: 12},
  texts: {flex: 1, gap: 4},
  prices: {flexDirection: 'row', alignItems: 'center', gap: 6},
  price: {fontSize: 16, lineHeight: 24, fontWeight: '600'},
  oldPrice: {fontSize: 13, lineHeight: 16, textDecorationLine: 'line-through'},
  discount: {fontSize: 13, lineHeight: 16, paddingHorizontal: 4, backgroundColor: '#4BE340'},
  name: {fontSize: 15, lineHeight: 20},
  end: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 8},
  volume: {fontSize: 13, lineHeight: 16, color: '#4D565C'},
  button: {width: 120, height: 32, borderRadius: 16, backgroundColor: '#4BE340', justifyContent: 'center'},
  buttonText: {fontSize: 15, textAlign: 'center'},
  heart: {width: 24, height: 24, alignItems: 'center'},
});

const Products = () => <ProductList Row={Row} />;

export default Products;
