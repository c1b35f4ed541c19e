import type {Env} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {OrderRepeatSource, ProductActionSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import {openOrderAction} from '@lmco/smodule-order-widgets';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Msg, OrderAssemblyParams, State} from './ids';
import {orderAssembly} from './ids';

type AssemblyEnv = Env<OrderAssemblyParams>;

const addGoods = (env: AssemblyEnv) => {
  const {storeId, shipmentNumber, repeatOrderAnalyticsSource} = env.flags;
  const source = repeatOrderAnalyticsSource ?? OrderRepeatSource.OrderInfoPurchases;
  const item = {storeId};
  return openOrderAction('additionalOrder', {shipmentNumber, orderNumber: '', source, item}, env);
};

export const moduleDefinition = orderAssembly.define({
  init: () => next<State>({isViewed: false}),
  update: makeUpdate<State, Msg, AssemblyEnv>({
    viewed: (state, status, {flags: {analyticsSource, retailerId, shipmentNumber}}) =>
      state.isViewed || !analyticsSource
        ? next(state)
        : pair(
            {isViewed: true},
            publicAnalyticsApi.trackEvent({
              eventName: 'Order Products Viewed',
              eventData: {source: analyticsSource, status, retailerId, shipmentNumber},
            }),
          ),
    pressProduct: (state, {product, index}) =>
      pair(
        state,
        publicProductOperationApi.navigateProducts({
          product,
          analyticParams: {source: ProductActionSource.historyOrders, sourceIdentifier: {}, index},
        }),
      ),
    pressAdditionalOrder: (state, _, env) => pair(state, addGoods(env)),
  }),
});
