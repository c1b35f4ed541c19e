import {EOrderProductsViewedSource} from '@lmco/smodule-analytics';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useRoute} from '@react-navigation/native';
import {useCallback, useRef} from 'react';
import type {OrderAssemblyParams} from '../ids';
import {ORDER_ASSEMBLY_SCREEN} from '../ids';

const HISTORY_SOURCE = 'profile_order_history';

export type AssemblyNavigation = Omit<OrderAssemblyParams, 'analyticsParams' | 'analyticsSource'> & {
  /** Where the button is. */
  readonly orderAnalyticsSource: string;
};

/**
 * Returns a function that opens the list of a shipment's products. It does nothing while there is no
 * shipment.
 */
export const useNavigateToOrderAssemblyScreen = (input: AssemblyNavigation): (() => void) => {
  const navigation = useNavigation();
  const params = useRoute().params as {readonly flags?: {readonly analyticsParams?: unknown}} | undefined;
  const latest = useRef({input, params});
  latest.current = {input, params};
  return useCallback(() => {
    const {
      input: {orderAnalyticsSource, ...shown},
      params: own,
    } = latest.current;
    if (!shown.shipmentNumber) return;
    navigation.navigate({
      name: ORDER_ASSEMBLY_SCREEN,
      params: {
        ...shown,
        analyticsParams: own?.flags?.analyticsParams,
        analyticsSource:
          orderAnalyticsSource === HISTORY_SOURCE
            ? EOrderProductsViewedSource.HistoryOrders
            : EOrderProductsViewedSource.PreviousOrder,
      },
    });
  }, [navigation]);
};
