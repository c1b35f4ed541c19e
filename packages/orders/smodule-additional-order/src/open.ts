import type {Effects, Env} from '@lmco/core-runtime';
import type {ActedShipment} from '@lmco/smodule-order-widgets';
import {orderWidgets} from '@lmco/smodule-order-widgets';
import type {Product} from '@lmco/smodule-products';
import {publicAdditionalOrderApi} from './api';
import type {AdditionalOrderItem} from './item';
import {toOrderParams} from './item';

type ActionItem = Partial<AdditionalOrderItem> & {
  /** Set if a recommended product was pressed on the order screen. */
  readonly product?: Product;
  readonly index?: number;
  readonly blockId?: string;
  readonly blockName?: string;
  readonly additionalOrder?: Partial<AdditionalOrderItem> | undefined;
};

/** Completes the order. The caller knows a part of it, and the cards of active orders know the rest. */
const completeItem = (
  {shipmentNumber: number, orderNumber}: ActedShipment,
  given: Partial<AdditionalOrderItem>,
  env: Pick<Env, 'state'>,
): AdditionalOrderItem => {
  const known = orderWidgets.read(env)?.data.orderWidgets?.find(widget => widget.number === number);
  return {
    id: given.id ?? known?.id,
    number,
    orderNumber: orderNumber || (known?.orderNumber ?? ''),
    storeId: given.storeId ?? known?.storeId,
    retailer: given.retailer ?? known?.retailer,
    deliveryWindowInfo: given.deliveryWindowInfo ?? known?.deliveryWindowInfo,
    company: given.company,
  };
};

/** Handles every button that adds to an order. */
export const openAdditionalOrder = (shipment: ActedShipment, env: Pick<Env, 'state'>): Effects => {
  const given = (shipment.item ?? {}) as ActionItem;
  const {product, index, blockId, blockName} = given;
  const item = completeItem(shipment, given.additionalOrder ?? given, env);
  if (!product)
    return publicAdditionalOrderApi.navigateToAdditionalStack({
      additionalOrder: item,
      mergeModeSource: shipment.source,
    });
  return publicAdditionalOrderApi.addProduct({
    product,
    order: toOrderParams(item),
    analyticsParams: {source: shipment.source, sourceType: 'listing', index, blockId, blockName},
  });
};
