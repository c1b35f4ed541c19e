import type {Effects, Env, Update} from '@lmco/core-runtime';
import {next, none, pair} from '@lmco/core-runtime';
import {makeAsyncAlertEffect} from '@lmco/effects-async-alert';
import {EProductSourceType, ProductActionSource} from '@lmco/smodule-analytics';
import {getPacks, publicProductOperationApi, wouldEndPickup} from '@lmco/smodule-product-operations';
import type {PersonalProductsFlags} from './ids';
import {whiteListDepartmentTypes} from './ids';
import type {AddedProduct, AnalyticParams} from './messages';
import {effects, msgs} from './messages';
import type {State} from './state';
import {t} from './texts';

type ShelfEnv = Env<PersonalProductsFlags>;

const SOURCES = {
  goals_modal: ProductActionSource.PromoProductShelfGoalsModal,
  store_filter: ProductActionSource.PromoProductShelfRetailers,
};

export const getAnalyticParams = ({flags: {source, shelfCode}}: ShelfEnv): AnalyticParams => ({
  source: source ? SOURCES[source] : ProductActionSource.PromoProductShelf,
  sourceIdentifier: shelfCode,
});

/** Adds a product to the cart without asking the customer anything. */
export const addToCart = ({product, count}: AddedProduct, analyticParams: AnalyticParams): Effects => {
  const {source} = analyticParams;
  const request = {source, productId: product.id, sourceType: EProductSourceType.Listing};
  return [
    count === undefined
      ? publicProductOperationApi.addOne(product, analyticParams, request)
      : publicProductOperationApi.setPacks(product, count, analyticParams, request),
    source === ProductActionSource.PromoProductShelf ? effects.askForFeedback() : none(),
  ];
};

/**
 * Adds a product. If the customer has a pickup order, asks first, because this product has to be delivered.
 */
export const addProductHandler = (state: State, env: ShelfEnv, added: AddedProduct): Update<State> => {
  if (state.type !== 'LOADED') return next(state);
  const {product, count} = added;
  const analyticParams = getAnalyticParams(env);
  const isReduced = count !== undefined && count <= getPacks(product);
  const mustAsk =
    !isReduced && !whiteListDepartmentTypes.includes(env.flags.shelfCode) && wouldEndPickup(product, env);
  if (!mustAsk) return pair(state, addToCart(added, analyticParams));
  return pair(
    state,
    makeAsyncAlertEffect({
      title: t('alert.title'),
      message: t('alert.description'),
      buttons: [
        {
          text: t('alert.buttonYes'),
          resultMsgType: msgs.CALL_ADD_ONE.type,
          payload: {product, count, analyticParams},
        },
        {text: t('alert.buttonNo'), style: 'cancel', resultMsgType: msgs.BUTTON_NO.type},
      ],
    }),
  );
};
