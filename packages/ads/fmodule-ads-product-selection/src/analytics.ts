import type {Effects, Env, Update} from '@lmco/core-runtime';
import {none, pair} from '@lmco/core-runtime';
import {makeGoodsSeenEffect} from '@lmco/fmodule-ads';
import {getAdultStateFromEnv} from '@lmco/smodule-adult';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {FeedProduct, ProductListEntity, ProductsState} from '@lmco/smodule-product-list-paginator';
import {getProductsData} from '@lmco/smodule-product-list-paginator';
import {getProductViewedAnalyticParams} from '@lmco/smodule-products';
import {isRefreshing} from '@lmco/utils-paginator';
import type {ProductSelectionFlags} from './ids';
import type {ProductSelectionState} from './state';

type SelectionEnv = Env<ProductSelectionFlags>;
type State = ProductsState &
  Pick<ProductSelectionState, 'viewableItemsKeys'> & {
    readonly fetchParams: Pick<ProductSelectionState['fetchParams'], 'storeId'>;
  };

export const AnalyticsEffects = {
  /** `index` is the product's position in the list, from 0. If it is negative, nothing is tracked. */
  productRendered: (
    env: SelectionEnv,
    product: FeedProduct,
    index: number,
    isBmplEnabled: boolean,
    {storeId}: State['fetchParams'],
  ): Effects => {
    if (index < 0) return none();
    const productData = getProductViewedAnalyticParams(product);
    return publicAnalyticsApi.trackEvent({
      eventName: 'Product Rendered',
      eventData: {
        source: 'ads_product_selection',
        sourceIdentifier: env.flags.productSelectionId,
        productId: product.id,
        productSku: product.sku,
        hasImage: productData.hasImage,
        ageConfirmed: getAdultStateFromEnv(env)?.isAgeConfirmed,
        isAlcohol: product.isAlcohol,
        // The price with the discount. Other events send the price before the discount here.
        defaultPrice: product.price,
        isDiscount: productData.isDiscount,
        position: index + 1,
        isStock: product.active,
        isPrescription: product.isPrescriptionDrug,
        isPlacehold: false,
        review: product.score && product.scoreDetails ? productData.review : undefined,
        algorithm: productData.algorithm,
        hasOlvaPrimeBadge: productData.hasOlvaPrimeBadge,
        isBmpl: (isBmplEnabled && product.bmplInfo !== null) || undefined,
        cntStockForDiscount: productData.cntStockForDiscount,
        storeId,
      },
    });
  },
};

type VisibleRows = {readonly viewableItems: readonly {readonly item: readonly ProductListEntity[]}[]};

/** Tracks the products of rows that became visible, each product once. */
export const analyticUpdate = <Selection extends State>(
  state: Selection,
  {viewableItems}: VisibleRows,
  env: SelectionEnv,
): Update<Selection> => {
  const [{enabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(
    FeatureFlags.LOYALTY_INTERFACE_BMPL_DISCOUNT,
  );
  // While the list refreshes, the old products are about to disappear.
  const products = isRefreshing(state.products) ? [] : (getProductsData(state)?.productsData ?? []);
  const viewableItemsKeys = {...state.viewableItemsKeys};
  const seen: FeedProduct[] = [];
  const events: Effects[] = [];
  for (const {id} of viewableItems.flatMap(({item}) => item)) {
    const index = products.findIndex(product => product.id === id);
    const product = products[index];
    if (!product) continue;
    const key = `${product.storeId}_${product.id}`;
    if (viewableItemsKeys[key]) continue;
    viewableItemsKeys[key] = true;
    seen.push(product);
    events.push(AnalyticsEffects.productRendered(env, product, index, enabled, state.fetchParams));
  }
  return pair(seen.length > 0 ? {...state, viewableItemsKeys} : state, [
    events,
    makeGoodsSeenEffect(seen, env),
    trackFlag,
  ]);
};
