import type {Env} from '@lmco/core-runtime';
import {makeUpdate, next, pair} from '@lmco/core-runtime';
import {OrderRepeatSource, ProductActionSource, publicAnalyticsApi} from '@lmco/smodule-analytics';
import type {OrderActionKind} from '@lmco/smodule-order-widgets';
import {openOrderAction} from '@lmco/smodule-order-widgets';
import {publicProductOperationApi} from '@lmco/smodule-product-operations';
import type {Msg, OrderAssemblyParams, State} from './ids';
import {orderAssembly} from './ids';

type AssemblyEnv = Env<OrderAssemblyParams>;

const act = (kind: OrderActionKind, env: AssemblyEnv) => {
  const {shipmentNumber, repeatOrderAnalyticsSource = OrderRepeatSource.OrderInfoPurchases} = env.flags;
  return openOrderAction(kind, {shipmentNumber, orderNumber: '', source: repeatOrderAnalyticsSource}, env);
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
    pressRepeat: (state, _, env) => pair(state, act('repeat', env)),
    pressAdditionalOrder: (state, _, env) => pair(state, act('additionalOrder', env)),
  }),
});
