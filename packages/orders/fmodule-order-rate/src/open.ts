import type {Effects, Env} from '@lmco/core-runtime';
import {makeGlobalLoaderShowEffect} from '@lmco/smodule-global-loader';
import type {ActedShipment} from '@lmco/smodule-order-widgets';
import {orderWidgets} from '@lmco/smodule-order-widgets';
import {publicOrderRateFlowApi} from './combined/api';
import {combinedOrderRate, definitionId, orderRate} from './ids';

/** Opens the rating on one screen or step by step, depending on how this customer rates orders. */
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
          // This action is only offered for delivered orders without a review. If one has a review by now, it
          // was sent through this module.
          reviewExists: Boolean(known?.needToUpdateReviewSessionId),
        }),
      ]
    : [
        // The first step opens after the response, so a loader is shown until then.
        makeGlobalLoaderShowEffect(definitionId),
        orderRate.start({flags: {shipmentNumber, orderNumber, source, assemblyRate: rate ?? null}}),
      ];
};

/** Gives the shipment the best score with one press. */
export const likeOrder = ({shipmentNumber}: ActedShipment): Effects => [
  combinedOrderRate.start(),
  publicOrderRateFlowApi.likePressed({shipmentNumber}),
];
