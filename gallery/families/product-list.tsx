/*
 * Shows replacement cards, order-item badges and images, the loader at the end of a list, and
 * skeletons for an empty one. Products are turned into list entities once, when the module loads,
 * and the cards receive them together with handlers that do nothing. Styles are built from theme
 * values and read through useStyles on render.
 */
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {
  FetchMoreLoader,
  ListEmptySkeleton,
  ProductCardPrereplacements,
} from '@lmco/fmodule-products-list/views';
import {
  BadgeByState,
  InfoButtonWithTooltip,
  PrereplacementsProductImage,
  ProductCountShield,
} from '@lmco/smodule-prereplacements/views';
import {makeProductEntity} from '@lmco/smodule-product-list-paginator';
import type {Product} from '@lmco/smodule-products';
import {View} from 'react-native';
import {goods} from '../goods';
import {Section} from '../parts';

/**
 * Shared by all four items, so the cards differ only by product: none is in the cart, a favourite,
 * or confirmed for age.
 */
const marks = {packs: 0, isFavorite: false, age: {isAgeConfirmed: false}};
const options = {isBmplDiscountEnabled: false, isDisableAllOV: false};
/**
 * Wrapping the call keeps the index and array that map also passes from reaching makeProductEntity
 * as its second and third arguments.
 */
const toItem = (product: Product) => makeProductEntity(product, 'preReplacement', marks, options);
/**
 * Built outside the component, so re-rendering reuses the same objects instead of making new
 * entities.
 */
const items = [goods.plain, goods.cheaper, goods.noPhoto, goods.soldOut].map(toItem);

const none = () => {};
const controls = {onPressCardHandler: none, onReplacementPress: none};

/**
 * The stylesheet constant is declared further down. That works because it is read only when the
 * component renders, after the module has been evaluated; rendering during module load would
 * throw. The optional access to the first image gives undefined for a product without photos,
 * which is also what the second, bare image receives.
 */
const ProductList = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <Section title="Замены: что привезти, если товар закончится">
        <View style={styles.grid}>
          {items.map(item => (
            <View key={item.id} style={styles.cell}>
              <ProductCardPrereplacements item={item} controls={controls} />
            </View>
          ))}
        </View>
      </Section>
      <Section title="Товары заказа: что с ними стало, сколько их, цена с пояснением">
        <View style={styles.states}>
          {['assembled', 'replaced', 'canceled'].map(state => (
            <BadgeByState key={state} state={state} />
          ))}
          <InfoButtonWithTooltip />
        </View>
        <View style={styles.states}>
          <PrereplacementsProductImage imageUri={goods.plain.images[0]?.smallUrl}>
            <ProductCountShield count={3} />
          </PrereplacementsProductImage>
          <PrereplacementsProductImage />
        </View>
      </Section>
      <Section title="Конец списка, пока товары загружаются">
        <View style={styles.end}>
          <FetchMoreLoader isFetchingMore isHaveBottomBanner={false} />
        </View>
      </Section>
      <Section title="Заготовки: по две и по три в ряд">
        <View style={styles.lists}>
          <ListEmptySkeleton length={1} />
          <ListEmptySkeleton length={1} isAdsThreeGoodsCollection />
        </View>
      </Section>
    </>
  );
};

export default ProductList;

/**
 * Shared component styles are spread first so that the keys after them win. Cells are a fixed 160
 * wide, and flexWrap moves those that do not fit to the next row.
 */
const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  grid: {
    ...components.row,
    flexWrap: 'wrap',
    gap: paddings.x4,
    padding: paddings.x4,
    backgroundColor: colors.background.backgroundPrimary,
  },
  cell: {width: 160},
  states: {...components.rowAI, gap: paddings.x4, padding: paddings.x8},
  end: {height: 88, paddingTop: paddings.x4, backgroundColor: colors.background.backgroundPrimary},
  lists: {
    gap: paddings.x4,
    paddingVertical: paddings.x4,
    backgroundColor: colors.background.backgroundPrimary,
  },
}));
