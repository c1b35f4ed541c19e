import {EIllustrations} from '@lmco/dsgn-sstm';
import type {GoodsCardProps} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {FlashList} from '@shopify/flash-list';
import {type ComponentType, useCallback, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {makeGoods} from './goods';

const names = [
  'Молоко пастеризованное 3,2%',
  'Хлеб ржаной на закваске с семенами подсолнечника и льна',
  'Сыр полутвёрдый',
  'Помидоры черри сливовидные на ветке, выращенные в теплице под Калугой',
  'Кофе в зёрнах средней обжарки',
  'Йогурт питьевой с черникой без сахара',
  'Филе грудки цыплёнка-бройлера охлаждённое',
];
const volumes = ['930 мл', '400 г', '1 кг', '250 г', '10 шт'];
const photos = [
  EIllustrations.IllustrationMCartGoods,
  EIllustrations.IllustrationNoImageGroceryCard,
  EIllustrations.IllustrationNoImageRTECard,
  EIllustrations.IllustrationRedesignZeroScreenFavoriteProducts,
].map(String);
const pick = <T,>(list: readonly T[], index: number) => list[index % list.length]!;

const products = Array.from({length: 2000}, (_, id): Product => {
  const price = 39 + ((id * 37) % 960) + (id % 3 === 0 ? 0.9 : 0);
  const photo = pick(photos, id);
  return makeGoods('', '', {
    id,
    name: pick(names, id),
    humanVolume: pick(volumes, id),
    price,
    originalPrice: id % 4 === 0 ? Math.round(price * 1.25) : price,
    score: 4 + (id % 10) / 10,
    scoreDetails: {commentCount: (id * 7) % 900},
    images: [{miniUrl: photo, smallUrl: photo, previewUrl: photo, productUrl: photo, originalUrl: photo}],
  });
});

const fresh = {
  bottomLeft: [
    {id: 'new', type: 'TEXT', text: 'Новинка', backgroundColor: ['#FFFFFF'], align: 'BOTTOM_LEFT'},
  ],
} as const;
const getBadges = ({id}: Product) => (Number(id) % 9 === 0 ? fresh : undefined);

const getKey = ({id}: Product) => id;
/**
 * The list reuses a card only for products of the same type, so that few elements have to be added or
 * removed.
 */
const getType = ({discountPercent}: Product) => (discountPercent > 0 ? 'discount' : 'plain');

const open = () => {};

/**
 * Two thousand products. The state of each card is kept here, because the list reuses cards for other
 * products.
 */
export const ProductList = ({Card}: {Card: ComponentType<GoodsCardProps>}) => {
  const [liked, setLiked] = useState<ReadonlySet<string>>(new Set());
  const [counts, setCounts] = useState<ReadonlyMap<string, number>>(new Map());
  const like = useCallback(
    ({id}: Product) =>
      setLiked(known => new Set(known.has(id) ? [...known].filter(other => other !== id) : [...known, id])),
    [],
  );
  const add = useCallback(
    ({id}: Product) => setCounts(known => new Map(known).set(id, (known.get(id) ?? 0) + 1)),
    [],
  );
  const remove = useCallback(
    ({id}: Product) => setCounts(known => new Map(known).set(id, (known.get(id) ?? 1) - 1)),
    [],
  );
  return (
    <FlashList
      testID="products"
      data={products}
      numColumns={2}
      keyExtractor={getKey}
      getItemType={getType}
      renderItem={({item}) => (
        <View testID="product" style={styles.cell}>
          <Card
            product={item}
            productBadges={getBadges(item)}
            packs={counts.get(item.id) ?? 0}
            isFavorite={liked.has(item.id)}
            onPress={open}
            onPlusPress={add}
            onMinusPress={remove}
            onFavoritePress={like}
          />
        </View>
      )}
    />
  );
};

const styles = StyleSheet.create({cell: {padding: 4}});
