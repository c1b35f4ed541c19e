import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {
  CardProductVertical,
  CartController,
  type FavoriteItem,
  FavoriteProductCard,
  InlineQuantityControl,
  PricePill,
  ProductCardQuantityShield,
  ProductCardRedesign,
  ProductItem,
  RetailerLogoFrame,
  RetailerLogoStrip,
  RoundButtons,
  SnippetPrice,
} from '@lmco/smodule-product-card/views';
import {getQuantityLabel} from '@lmco/utils-formatters';
import {type ComponentProps, useState} from 'react';
import {View} from 'react-native';
import {goods} from '../goods';
import {Section} from '../parts';
import {picture} from '../stores';

const none = () => {};
const emblem = picture('emblem/f2a33a', 120, '1f9a1');
const berry = {uri: picture('whole/fbedea', 360, '1f353')};
const pills = {uri: picture('whole/e9f2f9', 360, '1f48a')};

const makeFavorite = (name: keyof typeof goods, known: Partial<FavoriteItem> = {}): FavoriteItem => ({
  uniqId: name,
  product: goods[name],
  isInStock: goods[name].active,
  isInOtherRetailers: false,
  isLiked: true,
  storeId: 1,
  count: 0,
  quantityLabel: '',
  retailerAppearance: {backgroundColor: '#F2A33A', miniLogoImage: emblem},
  ...known,
});

const favorites = [
  makeFavorite('cheaper', {count: 2, quantityLabel: '2 шт'}),
  makeFavorite('dear'),
  makeFavorite('adult'),
  makeFavorite('soldOut', {isInOtherRetailers: true, isLiked: false}),
  makeFavorite('soldOut', {uniqId: 'last'}),
];

const price = {rouble: '379', penny: ',80 ₽'};
const oldPrice = {rouble: '500', penny: ' ₽'};

const Repeated = () => {
  const [isSelected, setSelected] = useState(true);
  const [packs, setPacks] = useState(2);
  return (
    <ProductItem
      name="Клубника отборная"
      subtitle="250 г"
      image={berry}
      hasDiscount
      originalPriceParts={oldPrice}
      totalPriceParts={price}
      quantityLabel={getQuantityLabel({}, packs)}
      isSelected={isSelected}
      onToggle={() => setSelected(!isSelected)}
      onPlusPress={() => setPacks(packs + 1)}
      onMinusPress={() => setPacks(Math.max(packs - 1, 1))}
    />
  );
};

const Pill = ({packs: first = 0, ...props}: Partial<ComponentProps<typeof PricePill>>) => {
  const [packs, setPacks] = useState(first);
  return (
    <PricePill
      name="Клубника"
      price={189.9}
      {...props}
      packs={packs}
      quantityLabel={`${packs} шт`}
      total={(props.price ?? 189.9) * packs}
      onPlusPress={() => setPacks(packs + 1)}
      onMinusPress={() => setPacks(packs - 1)}
    />
  );
};

const GoodsRows = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <Section title="Цена и кнопка: на карточке 163, на малой 100" isRow>
        {(
          [
            ['m', 163],
            ['s', 100],
          ] as const
        ).map(([size, width]) => (
          <View key={size} style={[styles.pills, {width}]}>
            <Pill size={size} />
            <Pill size={size} price={1189.9} oldPrice={1450} />
            <Pill size={size} packs={2} />
            <Pill size={size} price={12_999.9} packs={12} />
            <Pill size={size} isSoldOut />
          </View>
        ))}
      </Section>
      <View>
        {favorites.map((item, index) => (
          <FavoriteProductCard
            key={item.uniqId}
            item={item}
            isFirst={index === 0}
            isLast={index === favorites.length - 1}
            isAgeConfirmed={false}
            onAddOnePress={none}
            onRemoveOnePress={none}
            onCardPress={none}
            onControllerPress={none}
            onOtherStoresPress={none}
            onSimilarProductsPress={none}
          />
        ))}
      </View>
      <View style={styles.cards}>
        <View style={styles.cell}>
          <CardProductVertical
            name="Ибупрофен таблетки, покрытые плёночной оболочкой"
            humanVolume="20 шт"
            dosing="200 мг"
            image={pills}
            price={189}
            isActive
            isPrescriptionDrug
            etaString="30–45 мин"
            retailerLogo={{uri: emblem}}
            onFavoritePress={none}
          />
        </View>
        <View style={styles.cell}>
          <CardProductVertical
            name="Клубника отборная"
            humanVolume="250 г"
            image={berry}
            price={189.9}
            oldPrice={249.9}
            discount={24}
            benefit={60}
            isActive
            isProductOfTheDay
            onFavoritePress={none}
          />
        </View>
        <ProductCardRedesign
          id="1"
          name="Клубника отборная"
          image={berry}
          price={189.9}
          originalPrice={249.9}
          discount={24}
          packs={1}
          quantityLabel="1 шт"
          isShowLikeButton
          isProductCentric
          etaString="сегодня с 18:00"
          retailerLogoUri={emblem}
          width={styles.cell.width}
          onToggleFavorites={none}
        />
      </View>
      <Section title="Строка набора, который повторяют">
        <Repeated />
        <SnippetPrice hasDiscount={false} originalPriceParts={oldPrice} totalPriceParts={price} />
      </Section>
      <Section title="Управление количеством" isRow>
        <CartController
          productId="1"
          count={0}
          quantityLabel=""
          onAddOnePress={none}
          onRemoveOnePress={none}
        />
        <CartController
          productId="1"
          count={2}
          quantityLabel="1,5 кг"
          onAddOnePress={none}
          onRemoveOnePress={none}
        />
        <CartController
          productId="1"
          count={2}
          quantityLabel=""
          isLoading
          onAddOnePress={none}
          onRemoveOnePress={none}
        />
        <InlineQuantityControl.Text buttonType="left" />
        <InlineQuantityControl.Text buttonType="right" isDisabled />
        <InlineQuantityControl.Compact buttonType={IconNames.lineMinus12} />
        <InlineQuantityControl.Compact buttonType={IconNames.linePlus12} />
        <InlineQuantityControl.Round buttonType="left" />
        <InlineQuantityControl.Round buttonType="right" isControlDisabled />
        <View style={styles.round}>
          <RoundButtons isAdded />
        </View>
        <View style={styles.round}>
          <ProductCardQuantityShield quantity={3} />
        </View>
      </Section>
      <Section title="Логотипы магазинов" isRow>
        <RetailerLogoStrip logoUri={picture('emblem/f2a33a', 240, '1f9a1')} autoWidth />
        <RetailerLogoStrip logoUri={picture('emblem/f2a33a', 240, '1f9a1')} backgroundColor="#F2A33A" />
        <View style={styles.frame}>
          <RetailerLogoFrame uri={emblem} />
        </View>
        <View style={styles.frame}>
          <RetailerLogoFrame uri="https://nowhere.test/logo.webp" />
        </View>
      </Section>
    </>
  );
};

const stylesheet = createStyleSheet(({components, paddings}, {screen}) => ({
  pills: {gap: paddings.x4},
  cards: {...components.row, flexWrap: 'wrap', gap: paddings.x4},
  cell: {width: (screen.width - 24) / 2},
  round: {width: 100},
  frame: {width: 48, height: 48},
}));

export default GoodsRows;
