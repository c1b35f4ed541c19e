import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {
  type CardRetailer,
  Description,
  DishDescription,
  GoodsCarouselSkeleton,
  ImagesPaginatorView,
  PharmBadge,
  ProductImageItem,
  ProductInfo,
  ProductMainContentInfo,
  SmallCard,
} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {type ComponentProps, type ReactNode, useState} from 'react';
import {View} from 'react-native';
import {goods, makeGoods} from '../goods';
import {Section} from '../parts';
import {picture} from '../stores';

const none = () => {};
const logo = picture('emblem/f2a33a', 120, '1f9a1');
const badger: CardRetailer = {
  name: 'Бодрый барсук на Цветочной',
  appearance: {backgroundColor: '#F2A33A', miniLogoImage: logo},
};

const tangerines = makeGoods('1f34a', 'faf3e3', {
  name: 'Мандарины сладкие',
  humanVolume: '1 кг',
  price: 179.9,
  originalPrice: 229.9,
});
const pills = makeGoods('1f48a', 'e9f2f9', {
  name: 'Амоксициллин таблетки',
  humanVolume: '20 шт',
  price: 219,
  originalPrice: 299,
  adult: false,
  requirements: [{title: 'Рецепт', type: 'prescription_drugs'}],
});

type Counted = {readonly packs: number; readonly onPlusPress: () => void; readonly onMinusPress: () => void};

/** Keeps the number of packs, as a shelf would do. */
const Counting = ({packs: first = 0, children}: {packs?: number; children: (cart: Counted) => ReactNode}) => {
  const [packs, setPacks] = useState(first);
  return children({packs, onPlusPress: () => setPacks(packs + 1), onMinusPress: () => setPacks(packs - 1)});
};

const onlyToday = {
  underTitle: [{id: 1, type: 'TEXT', text: 'Только сегодня', backgroundColor: [], align: 'UNDER_TITLE'}],
} as const;

const smallCards: readonly [
  title: string,
  product: Product,
  known?: Partial<ComponentProps<typeof SmallCard>>,
][] = [
  ['Обычная', tangerines],
  ['В корзине', goods.cheaper, {packs: 1, retailer: badger}],
  ['Крупная цена', goods.dear, {retailer: badger}],
  ['На вес', goods.weighed, {packs: 2}],
  ['Закончился', goods.soldOut],
  ['18+', goods.adult],
  ['Рецепт', pills],
  ['Без фото', goods.noPhoto, {packs: 12}],
  ['Ниже: 184', goods.cheaper, {size: 'xs', score: '4,8'}],
  ['Самая низкая: 156', goods.plain, {size: 'xxs', score: '4,8', retailer: badger}],
  ['Магазин', goods.plain, {retailer: badger, isRetailerNameShown: true}],
  ['Со строкой внизу', goods.cheaper, {productBadges: onlyToday, hasBadgeLine: true}],
];

const soup = 'Густой суп на говяжьем бульоне, который варят всю ночь, со сметаной и чесночной пампушкой';
const inSoup = 'Свёкла, капуста, говядина, картофель, морковь, лук, томатная паста, чеснок, сметана, укроп';

const SmallGoods = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <Section title="Малая карточка: 224, с названием магазина 262">
        <View style={styles.grid}>
          {smallCards.map(([title, product, known]) => (
            <View key={title} style={styles.cell}>
              <Typography.BodyXsBold numberOfLines={1}>{title}</Typography.BodyXsBold>
              <Counting packs={known?.packs}>
                {cart => <SmallCard product={product} onPress={none} {...known} {...cart} />}
              </Counting>
            </View>
          ))}
        </View>
      </Section>
      <Section title="Загрузка полки">
        <GoodsCarouselSkeleton />
      </Section>
      <Section title="О каком товаре речь">
        <ProductInfo product={goods.dear} isAgeConfirmed={false} />
        <ProductInfo product={goods.adult} isAgeConfirmed={false} />
        <ProductInfo product={goods.noPhoto} isAgeConfirmed={false} />
        <ProductMainContentInfo
          productName="Пицца «Маргарита»"
          productComposition="30 см, тонкое тесто, сыр"
        />
        <Description title="Молоко «Ферма у реки»" subtitle="930 мл" />
        <Description title="Только заголовок" />
      </Section>
      <Section title="Описание блюда раскрывается">
        <DishDescription description={soup} composition={inSoup} />
        <DishDescription composition={inSoup} />
        <DishDescription description="Просто вода" />
      </Section>
      <Section title="Бейджи" isRow>
        <PharmBadge isShow text="Аптека" />
        <PharmBadge isShow />
      </Section>
      <View style={styles.photo}>
        <ProductImageItem source={{uri: picture('whole/fbedea', 800, '1f353')}} resizeMode="contain" />
        <ImagesPaginatorView currentIndex={0} maxAmount={5} />
      </View>
    </>
  );
};

const stylesheet = createStyleSheet(({components, paddings}) => ({
  grid: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
  cell: {flexShrink: 1, minWidth: 96, gap: paddings.x2},
  photo: {marginHorizontal: -8},
}));

export default SmallGoods;
