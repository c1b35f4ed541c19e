import {createStyleSheet, EPaddings, useStyles} from '@lmco/dsgn-sstm';
import {PageBlock} from '@lmco/dsgn-sstm/views';
import {useCheckAdult} from '@lmco/smodule-adult/views';
import {GOODS_CARD_HEIGHT} from '@lmco/smodule-product-card';
import {HeartGoodsCard} from '@lmco/smodule-product-card/views';
import type {Product} from '@lmco/smodule-products';
import {memo, useMemo} from 'react';
import {View} from 'react-native';
import {t} from '../../texts';
import type {RecsMsg, RecsProduct} from '../messages';
import {recsMsgs} from '../messages';

type Props = {
  readonly products: readonly RecsProduct[];
  readonly dispatch: (message: RecsMsg) => void;
};

const CARDS_IN_ROW = 2;
const ROW_GAP = EPaddings.x8;

/**
 * Returns how many products have been visible. `heightBelowScreen` is the height of the list below the
 * window.
 */
export const countSeenProducts = (count: number, heightBelowScreen: number): number => {
  const hidden = Math.ceil(Math.max(heightBelowScreen, 0) / (GOODS_CARD_HEIGHT + ROW_GAP));
  return Math.min(Math.max(Math.ceil(count / CARDS_IN_ROW) - hidden, 0) * CARDS_IN_ROW, count);
};

/** List of recommended products below the categories. */
export const WaterfallCatalogRecommendationList = memo(({products, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  const isAgeConfirmed = !useCheckAdult();
  const controls = useMemo(() => {
    const makeHandler =
      (
        make:
          | typeof recsMsgs.ADD_PRODUCT_RECS
          | typeof recsMsgs.REMOVE_PRODUCT_RECS
          | typeof recsMsgs.ON_LIKE_PRODUCT_RECS
          | typeof recsMsgs.ON_PRESS_PRODUCT_RECS,
      ) =>
      (product: Product) =>
        dispatch(make({product, index: products.findIndex(({id}) => id === product.id)}));
    return {
      onPress: makeHandler(recsMsgs.ON_PRESS_PRODUCT_RECS),
      onPlusPress: makeHandler(recsMsgs.ADD_PRODUCT_RECS),
      onMinusPress: makeHandler(recsMsgs.REMOVE_PRODUCT_RECS),
      onFavoritePress: makeHandler(recsMsgs.ON_LIKE_PRODUCT_RECS),
    };
  }, [dispatch, products]);
  if (products.length === 0) return null;
  return (
    <PageBlock title={t('recommendations')} testID="CatalogRecommendations">
      <View style={styles.grid}>
        {products.map(product => (
          <View key={product.id} style={styles.cell}>
            <HeartGoodsCard
              {...controls}
              product={product}
              packs={product.lineItem?.packs ?? 0}
              total={product.lineItem?.total}
              isAgeConfirmed={isAgeConfirmed}
              testID={`Recommendation.${product.id}`}
            />
          </View>
        ))}
      </View>
    </PageBlock>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({
  grid: {flexDirection: 'row', flexWrap: 'wrap', rowGap: ROW_GAP, marginHorizontal: -paddings.x2},
  cell: {width: '50%', paddingHorizontal: paddings.x2},
}));
