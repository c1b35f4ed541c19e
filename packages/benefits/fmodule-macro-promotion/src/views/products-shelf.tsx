import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ProductActionSource} from '@lmco/smodule-analytics';
import {GoodsCarousel, GoodsCarouselSkeleton} from '@lmco/smodule-product-card/views';
import {useOpenProduct} from '@lmco/smodule-product-operations/views';
import type {Product} from '@lmco/smodule-products';
import {memo, useCallback} from 'react';
import {View} from 'react-native';
import type {ShelfOf} from '../state';
import {t} from '../texts';
import {ShelfFrame} from './shelf-frame';

type Props = {
  readonly data: ShelfOf<'PRODUCT_CAROUSEL'>['data'];
  readonly onShowAll: (() => void) | undefined;
};

/** A shelf of products. Each product is added to the cart of its own store. */
export const ProductsShelf = memo(({data, onShowAll}: Props) => {
  const {id, title = t('productsShelfTitle'), products = [], stores, isLoading} = data;
  const {styles} = useStyles(stylesheet);
  const openProduct = useOpenProduct();
  const open = useCallback(
    (product: Product, index: number) => openProduct(product, {...ANALYTICS_SOURCE, index}),
    [openProduct],
  );
  const getRetailer = useCallback(
    ({storeId}: Product) => stores?.find(({serverId}) => serverId === storeId)?.retailer,
    [stores],
  );
  if (products.length === 0 && !isLoading) return null;
  return (
    <ShelfFrame title={title} onShowAll={onShowAll} testID={`MacroPromotionProducts.${id}`}>
      {products.length === 0 ? (
        <View style={styles.waiting}>
          <GoodsCarouselSkeleton />
        </View>
      ) : (
        <GoodsCarousel
          goods={products}
          getRetailer={getRetailer}
          place={ANALYTICS_SOURCE}
          inset={0}
          onPress={open}
        />
      )}
    </ShelfFrame>
  );
});

const ANALYTICS_SOURCE = {source: ProductActionSource.CollectionShelf, sourceIdentifier: {empty: ''}};

const stylesheet = createStyleSheet(({paddings}) => ({waiting: {paddingLeft: paddings.x8}}));
