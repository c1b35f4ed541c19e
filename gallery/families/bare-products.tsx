import type {GoodsCardProps} from '@lmco/smodule-product-card/views';
import {memo} from 'react';
import {Image, Pressable, StyleSheet, Text, View} from 'react-native';
import {ProductList} from '../products';

/** The same card made only of React Native's own components, to measure what the kit's components cost. */
const Card = memo((props: GoodsCardProps) => {
  const {product, packs = 0, isFavorite, onPress, onPlusPress, onMinusPress, onFavoritePress} = props;
  const badge = props.productBadges?.bottomLeft?.[0];
  const {name, humanVolume, price, originalPrice, discountPercent, score, scoreDetails, images} = product;
  return (
    <View style={styles.card}>
      <Pressable role="button" aria-label={name} style={styles.face} onPress={() => onPress?.(product)}>
        <Image source={{uri: images[0]?.smallUrl}} style={styles.photo} />
        <View style={styles.rating}>
          <Text style={styles.score}>★ {score}</Text>
          <Text style={styles.quiet}>{scoreDetails?.commentCount}</Text>
        </View>
        {discountPercent > 0 ? (
          <View style={styles.badge}>
            <Text style={styles.discount}>−{discountPercent}%</Text>
          </View>
        ) : null}
        {badge ? (
          <View style={styles.whiteBadge}>
            <Text style={styles.score}>{badge.text}</Text>
          </View>
        ) : null}
        <Text style={styles.name} numberOfLines={2}>
          {name}
        </Text>
        <Text style={styles.quiet} numberOfLines={1}>
          {humanVolume}
        </Text>
      </Pressable>
      <Pressable
        role="button"
        aria-label="В любимое"
        style={styles.heart}
        onPress={() => onFavoritePress?.(product)}
      >
        <Text style={styles.name}>{isFavorite ? '♥' : '♡'}</Text>
      </Pressable>
      <View style={[styles.pill, packs > 0 && styles.added]}>
        {packs > 0 ? (
          <Pressable role="button" aria-label="Убрать" onPress={() => onMinusPress?.(product)}>
            <Text style={styles.price}>−</Text>
          </Pressable>
        ) : null}
        <View style={styles.prices}>
          {originalPrice > price ? <Text style={styles.oldPrice}>{originalPrice} ₽</Text> : null}
          <Text style={styles.price}>{packs > 0 ? `${packs} шт` : `${price} ₽`}</Text>
        </View>
        <Pressable role="button" aria-label="Добавить" onPress={() => onPlusPress?.(product)}>
          <Text style={styles.price}>+</Text>
        </Pressable>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {height: 298, padding: 4, borderRadius: 20, overflow: 'hidden', backgroundColor: '#FFFFFF'},
  face: {flex: 1, overflow: 'hidden'},
  photo: {width: '100%', height: 160, borderRadius: 16},
  rating: {position: 'absolute', top: 10, left: 10, flexDirection: 'row', gap: 4},
  score: {fontSize: 12, lineHeight: 16, fontWeight: '600'},
  quiet: {fontSize: 12, lineHeight: 16, color: '#5C656B', paddingHorizontal: 8},
  badge: {position: 'absolute', left: 8, top: 134, borderRadius: 9, backgroundColor: '#21272B'},
  whiteBadge: {
    position: 'absolute',
    left: 62,
    top: 134,
    paddingHorizontal: 6,
    borderRadius: 9,
    backgroundColor: '#FFFFFF',
  },
  discount: {fontSize: 13, lineHeight: 18, paddingHorizontal: 6, color: '#FFFFFF'},
  name: {fontSize: 13, lineHeight: 16, paddingTop: 8, paddingHorizontal: 8},
  heart: {position: 'absolute', top: 4, right: 4, width: 32, height: 32},
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 40,
    paddingHorizontal: 12,
    borderRadius: 20,
    backgroundColor: '#F2F5F7',
  },
  added: {backgroundColor: '#4BE340'},
  prices: {flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 4},
  price: {fontSize: 15, lineHeight: 20, fontWeight: '600'},
  oldPrice: {fontSize: 13, lineHeight: 16, textDecorationLine: 'line-through'},
});

const Products = () => <ProductList Card={Card} />;

export default Products;
