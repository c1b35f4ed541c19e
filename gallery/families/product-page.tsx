/*
 * Shows the parts of a product page: photos, description, price with the cart button, gift photos,
 * offer features and the split-payment modal. Products come from the shared goods plus one
 * detailed product made here. Bar is the piece that reacts, keeping its own pack count and passing
 * it back to the cart section. Two small wrappers fit blocks into their sections, one by negative
 * margins and one by a fixed height.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FeatureItem, PageBlock} from '@lmco/dsgn-sstm/views';
import {ProductCardBnplOfferDetailsModal} from '@lmco/fmodule-product-card-offer-details/views';
import {
  AddToCartSection,
  DescriptionBlock,
  DescriptionTable,
  ProductImages,
} from '@lmco/fmodule-product-screen/views';
import {ProductImages as GiftImages} from '@lmco/smodule-product-card/views';
import {getProductForRender, getShownImages, type Product} from '@lmco/smodule-products';
import {type ReactNode, useState} from 'react';
import {View} from 'react-native';
import {goods, makeGoods} from '../goods';
import {Section} from '../parts';

const doNothing = () => {};

/**
 * The product with every text block filled in. Its price of 12990.9 appears again as the modal's
 * paymentPrice and as the total of the payment schedule, so the three have to change together. The
 * original price is 2999.1 higher, which gives the price block a discount to show.
 */
const withDetails = makeGoods('1f9c0', 'faf3e3', {
  name: 'Сыр «Озёрный»',
  price: 12990.9,
  originalPrice: 15990,
  description:
    'Выдержан двадцать четыре месяца в пещере у озера. Твёрдый, с кристаллами соли и долгим ореховым вкусом. Хорош с грушей и мёдом, а натёртый — с пастой. Достаньте за полчаса до подачи: холодный он молчит.',
  ingredients: 'молоко пастеризованное, соль, закваска молочнокислых культур, сычужный фермент',
  properties: [
    {name: 'energy_value', presentation: 'ккал', value: '392'},
    {name: 'protein', presentation: 'белки', value: '33 г'},
    {name: 'fat', presentation: 'жиры', value: '28,4 г'},
    {name: 'carbohydrate', presentation: 'углеводы', value: '0,1 г'},
    {name: 'maker', presentation: 'Производитель', value: 'Сыроварня «Тихий берег» имени пятого апреля'},
    {name: 'country', presentation: 'Страна', value: 'Россия'},
    {name: 'storage', presentation: 'Условия хранения до вскрытия', value: 'При температуре от 0 до +6 °C'},
  ],
});

/**
 * The packs prop is renamed to first because it only seeds the state, leaving the name packs for
 * the current count. Changing the prop later would not reset a mounted Bar.
 */
const Bar = ({product, packs: first = 0}: {readonly product: Product; readonly packs?: number}) => {
  const [packs, setPacks] = useState(first);
  // Serves both the add button and the plus button, as each raises the count by one: from 0,
  // adding gives 1 and plus then gives 2.
  const more = () => setPacks(packs + 1);
  return (
    <AddToCartSection
      product={getProductForRender(product, undefined, true)}
      packs={packs}
      onAddPress={more}
      onPlusPress={more}
      onMinusPress={() => setPacks(packs - 1)}
    />
  );
};

/**
 * The height comes second in the style array, so it would win over a height in the frame style.
 * The modal gets a bounded box this way instead of sizing itself against the whole page.
 */
const Framed = ({height, children}: {readonly height: number; readonly children: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return <View style={[styles.frame, {height}]}>{children}</View>;
};

/** Extends its content beyond the section's padding to the full screen width. */
const Wide = ({children}: {readonly children: ReactNode}) => {
  const {styles} = useStyles(stylesheet);
  return <View style={styles.wide}>{children}</View>;
};

/**
 * Four parts, 14 days apart, that add up to the price: 3 × 3247.75 = 9743.25, plus 3247.65 makes
 * 12990.90. An even quarter would be 3247.725, which is not a whole number of kopecks, so the last
 * part is 0.10 smaller.
 */
const schedule = [
  {date: '2026-05-05', amount: 3247.75},
  {date: '2026-05-19', amount: 3247.75},
  {date: '2026-06-02', amount: 3247.75},
  {date: '2026-06-16', amount: 3247.65},
];

/**
 * Each Bar holds a separate count, so the same product can stand at 0 and at 12 packs side by
 * side. The sold-out product is shown both outside the cart and with one pack already in it. In
 * the photo section isSoldOut is the reverse of product.active, and flatMap joins the photos of
 * two products into one gift list.
 */
const ProductPage = () => (
  <>
    <Section title="Фото: нет, размытое, закончился">
      {[goods.noPhoto, goods.adult, goods.soldOut].map(product => (
        <Wide key={product.id}>
          <ProductImages
            images={getShownImages(product, false)}
            height={200}
            isSoldOut={!product.active}
            onImageViewed={doNothing}
            onFullImageToggled={doNothing}
          />
        </Wide>
      ))}
    </Section>
    <DescriptionBlock
      product={getProductForRender(withDetails, undefined, true)}
      onViewed={doNothing}
      onExpand={doNothing}
      onCollapse={doNothing}
    />
    <Section title="Таблица с заголовком, короткие нутриенты">
      <PageBlock>
        <DescriptionTable title="О товаре" values={[{key: 'a', label: 'Вес', value: '250 г'}]} />
      </PageBlock>
    </Section>
    <Section title="Цена и кнопка" on="page">
      <Bar product={goods.plain} />
      <Bar product={goods.cheaper} packs={2} />
      <Bar product={withDetails} />
      <Bar product={withDetails} packs={12} />
      <Bar product={goods.soldOut} />
      <Bar product={goods.soldOut} packs={1} />
    </Section>
    <Section title="Фото подарка" on="page">
      <Wide>
        <GiftImages images={[goods.cheaper, goods.plain].flatMap(({images}) => images)} />
      </Wide>
    </Section>
    <Section title="Что даёт предложение">
      <FeatureItem title="Без рисунка" text="Текст начинается у края и переносится, если не помещается." />
      <FeatureItem
        iconUrl={goods.cheaper.images[0]?.smallUrl}
        title="С рисунком"
        text="Доставка бесплатно от 699 ₽, и так каждый раз, без промокодов."
      />
    </Section>
    <Section title="Оплата частями">
      <Framed height={460}>
        <ProductCardBnplOfferDetailsModal
          paymentSchedule={schedule}
          paymentPrice={12990.9}
          dispatch={doNothing}
        />
      </Framed>
    </Section>
  </>
);

/**
 * The margin of -24 on both sides adds 48 to the width. It is tied to the section's horizontal
 * padding and has to follow it if that changes.
 */
const stylesheet = createStyleSheet(({components}) => ({
  frame: {...components.hidden},
  wide: {marginHorizontal: -24},
}));

export default ProductPage;
