import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo} from '@lmco/dsgn-sstm/views';
import type {ProductBadge} from '@lmco/smodule-badges';
import {
  BadgeTagWrapper,
  BadgeUnderName,
  BottomBadges,
  GiftBadges,
  PrescriptionProductBadges,
  ProductBadgesOnTop,
  RestaurantProductBadgeContainer,
  StyledTextTitle,
  TextBadge,
} from '@lmco/smodule-badges/views';
import {GoodsCard} from '@lmco/smodule-product-card/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {goods} from '../goods';
import {Section} from '../parts';
import {picture} from '../stores';

const makeBadge = (text: string, more: Partial<ProductBadge> = {}): ProductBadge => ({
  id: text,
  type: 'TEXT',
  text,
  textColor: '#24282B',
  backgroundColor: ['#FFFFFF'],
  align: 'BOTTOM_LEFT',
  ...more,
});

const fresh = makeBadge('Новинка');
const hit = makeBadge('Хит');
const long = makeBadge('Выбор покупателей этой зимы');
const week = makeBadge('Цена до воскресенья', {textColor: '#D00F56', backgroundColor: []});
const subscription = makeBadge('Для своих', {
  textColor: '#FFFFFF',
  backgroundColor: ['#7A3FF2', '#2F6FE8'],
});
const gem = makeBadge('', {id: 'gem', type: 'IMAGE', image: picture('bare/clear', 120, '1f48e')});
const gift = makeBadge('', {id: 'gift', type: 'IMAGE', image: picture('bare/clear', 120, '1f381')});

const cards = [
  [goods.plain, {bottomLeft: [fresh]}],
  [goods.cheaper, {bottomLeft: [hit, fresh]}],
  [
    {...goods.dear, bmplValues: undefined},
    {bottomLeft: [long], underTitle: [week]},
  ],
  [goods.adult, {bottomRight: [subscription], bottomLeft: [hit]}],
  [goods.weighed, {bottomLeft: [hit], bottomRight: [gem]}],
  [goods.soldOut, {bottomLeft: [fresh], underTitle: [week]}],
] as const;

const OnPhoto = ({children}: {readonly children: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.photo}>
      <Photo source={melon} height={160} radius={16} />
      {children}
    </View>
  );
};
const melon = {uri: picture('whole/eef5e6', 360, '1f348')};

const drug = {discountPercent: 20, active: true, isPrescriptionDrug: true};
const food = {...drug, isPrescriptionDrug: false};

const Badges = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <View style={styles.grid}>
        {cards.map(([product, productBadges]) => (
          <View key={product.id} style={styles.card}>
            <GoodsCard product={product} productBadges={productBadges} onFavoritePress={() => {}} />
          </View>
        ))}
      </View>
      <Section title="На фото других карточек" isRow>
        <OnPhoto>
          <ProductBadgesOnTop productBadges={{topLeft: [gem, gift]}} />
          <BottomBadges
            product={food}
            productBadges={{bottomLeft: [hit, fresh], bottomRight: [subscription, gem]}}
          />
        </OnPhoto>
        <OnPhoto>
          <BottomBadges product={drug} productBadges={{bottomLeft: [hit]}} />
        </OnPhoto>
        <OnPhoto>
          <RestaurantProductBadgeContainer
            productBadges={{topLeft: [gem], bottomLeft: [hit], bottomRight: [gift]}}
            discountLabel="−15%"
            isProductCardRedesignEnabled
          />
        </OnPhoto>
        <OnPhoto>
          <View style={styles.over}>
            <GiftBadges badges={{topLeft: [gem, gift]}} />
          </View>
        </OnPhoto>
        <OnPhoto>
          <View style={styles.over}>
            <StyledTextTitle
              badgesSize="lg"
              colors={['#7A3FF2', '#2F6FE8']}
              title="−25%"
              textColor="#FFFFFF"
            />
          </View>
        </OnPhoto>
      </Section>
      <Section title="Под названием" isRow>
        {[gem, gift, week].map((badge, index) => (
          <BadgeUnderName key={badge.id} data={badge} index={index} size={3} isProductCardRedesignEnabled />
        ))}
      </Section>
      <Section title="Рецепт, подпись, число" isRow>
        <PrescriptionProductBadges onPrescriptionBadgePress={() => {}} />
        <TextBadge text="Скидки недели" textWidth={72} />
        <BadgeTagWrapper counter={3} style="discount">
          <View style={styles.square} />
        </BadgeTagWrapper>
      </Section>
    </>
  );
};

export default Badges;

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4, padding: paddings.x4},
  card: {width: '48.5%'},
  photo: {width: 150, height: 160},
  over: {position: 'absolute', top: 0, left: 0},
  square: {
    width: 44,
    height: 44,
    borderRadius: roundings.x6,
    backgroundColor: colors.surface.surfaceSolidTertiary,
  },
}));
