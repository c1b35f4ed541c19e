import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Photo} from '@lmco/dsgn-sstm/views';
import type {ProductBadge} from '@lmco/smodule-badges';
import {GiftBadges, RestaurantProductBadgeContainer, TextBadge} from '@lmco/smodule-badges/views';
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
const week = makeBadge('До\u00a0воскресенья', {textColor: '#D00F56', backgroundColor: []});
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
  [goods.noPhoto, {topLeft: [gem], underTitle: [gift]}],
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
      </Section>
      <Section title="Подпись">
        <TextBadge text="Скидки недели" textWidth={72} />
      </Section>
    </>
  );
};

export default Badges;

const stylesheet = createStyleSheet(({paddings}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', gap: paddings.x4, padding: paddings.x4},
  card: {width: '48.5%'},
  photo: {width: 150, height: 160},
  over: {position: 'absolute', top: 0, left: 0},
}));
