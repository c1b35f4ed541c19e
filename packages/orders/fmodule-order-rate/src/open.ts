import type {Effects, Env} from '@lmco/core-runtime';
import {makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import type {ActedShipment} from '@lmco/smodule-order-widgets';
import {orderWidgets} from '@lmco/smodule-order-widgets';
import {publicOrderRateFlowApi} from './combined/api';
import {combinedOrderRate, definitionId, orderRate} from './ids';

/** On one page, or step by step: as orders are rated for this customer. */
export const openOrderRate = (
  {shipmentNumber, orderNumber, source, rate}: ActedShipment,
  env: Pick<Env, 'state'>,
): Effects => {
  const known = combinedOrderRate.read(env)?.shipmentsInfo[shipmentNumber];
  return orderWidgets.read(env)?.data.orderRateType === 'stars'
    ? [
        combinedOrderRate.start(),
        publicOrderRateFlowApi.openRateFlow({
          shipmentNumber,
          orderNumber,
          source,
          rate,
          // Who presses it knows only orders that are brought: this service has heard of all of their reviews.
          reviewExists: Boolean(known?.needToUpdateReviewSessionId),
        }),
      ]
    : [
        // The first step comes with its answer.
        makeGlobalLoaderShowEffect(definitionId),
        orderRate.start({flags: {shipmentNumber, orderNumber, source, assemblyRate: rate ?? null}}),
      ];
};

/** One press, and it has the best score. */
export const likeOrder = ({shipmentNumber}: ActedShipment): Effects => [
  combinedOrderRate.start(),
  publicOrderRateFlowApi.likePressed({shipmentNumber}),
];
