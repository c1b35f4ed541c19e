import {none} from '@lmco/core-runtime';
import {FeatureFlags, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {LinkHandler} from '@lmco/smodule-root';
import {publicOrderRateFlowApi} from './combined/api';
import {combinedOrderRate, orderRate} from './ids';

const SOURCE = 'start_app';

/** Handles links such as "feedback/<order>?shipmentNumber=<shipment>". */
export const handleDeeplinks: LinkHandler = {
  wakeUp: (_, {data: {deeplink}}) => {
    const [kind, orderNumber] = deeplink.pathFragments;
    const {shipmentNumber} = deeplink.query;
    if (kind !== 'feedback' || !orderNumber || !shipmentNumber) return none();
    const [{rate, retest}, track] = publicFeatureFlagsApi.getMultipleFeatureStates({
      rate: FeatureFlags.RTE_ORDER_RATE,
      retest: FeatureFlags.POSTORDERING_ORDER_EVALUATION_RETEST,
    });
    return rate.enabled || retest.enabled
      ? [
          ...track,
          // A link can arrive before the module is running.
          combinedOrderRate.start(),
          publicOrderRateFlowApi.openRateFlow({orderNumber, shipmentNumber, source: SOURCE}),
        ]
      : [
          ...track,
          orderRate.start({flags: {assemblyRate: null, shipmentNumber, orderNumber, source: SOURCE}}),
        ];
  },
};
