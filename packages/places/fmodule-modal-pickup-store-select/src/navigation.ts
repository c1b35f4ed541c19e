import type {ShipAddress} from '@lmco/core-utils';
import type {NavigationRequest} from '@lmco/smodule-navigation';
import type {Product} from '@lmco/smodule-products';
import type {Store} from '@lmco/smodule-stores';
import {EPickupStoresScreensZERP2, NEAREST_CITY_ID_NUMBER} from './ids';

type AlcoholFlow = {
  readonly shipAddress: ShipAddress | null | undefined;
  /** A product that can't be delivered. */
  readonly productToAdd?: Product | undefined;
  readonly isPossibleShortWayBack?: boolean | undefined;
  /** The retailer of the order. If missing, the list shows stores of the selected store's retailer. */
  readonly orderRetailer?: {readonly id: string | number} | undefined;
  readonly selectedStore?: Pick<Store, 'retailerId' | 'cityId'> | undefined;
};

/**
 * Returns the parameters for the list of stores with pickup, or `undefined` if there is no address or
 * retailer.
 */
export const makePickupStoresRequest = ({
  shipAddress,
  productToAdd,
  isPossibleShortWayBack = true,
  orderRetailer,
  selectedStore,
}: AlcoholFlow): NavigationRequest | undefined => {
  const retailerId = orderRetailer?.id ?? selectedStore?.retailerId;
  if (!shipAddress || retailerId === undefined) return undefined;
  return {
    name: EPickupStoresScreensZERP2.PICKUP_STORES_MODAL,
    params: {
      retailerId: Number(retailerId) || 0,
      cityIdConst: orderRetailer ? NEAREST_CITY_ID_NUMBER : (selectedStore?.cityId ?? NEAREST_CITY_ID_NUMBER),
      shipAddress,
      isPossibleShortWayBack,
      analyticsParams: {source: 'by_delivery_alco'},
      ...(productToAdd && {extra: {product: productToAdd}}),
    },
  };
};
