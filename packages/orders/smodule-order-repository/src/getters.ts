import * as z from '@lmco/core-schema';
import {EShipmentState} from '@lmco/smodule-current-order';

type Id = string | number | undefined;
type LineItem = {readonly id: Id; readonly product: unknown};
type Shipment = {
  readonly id?: Id;
  readonly number: string;
  readonly retailer: unknown;
  readonly lineItems: readonly LineItem[];
};
type Order<S extends Shipment> = {readonly shipments: readonly S[]};

export const getLineItems = <S extends Shipment>({shipments}: Order<S>): readonly S['lineItems'][number][] =>
  shipments.flatMap(({lineItems}) => lineItems);

export const getProducts = <S extends Shipment>(
  order: Order<S>,
): readonly S['lineItems'][number]['product'][] => getLineItems(order).map(({product}) => product);

export const getShipmentByLineItemId = <S extends Shipment>(
  {shipments}: Order<S>,
  lineItemId: Id,
): S | undefined => shipments.find(({lineItems}) => lineItems.some(({id}) => id === lineItemId));

export const getShipmentByNumber = <S extends Shipment>(
  {shipments}: Order<S>,
  number: string,
): S | undefined => shipments.find(shipment => shipment.number === number);

/** Returns one retailer for each shipment, even if two have the same one. */
export const getRetailers = <S extends Shipment>({shipments}: Order<S>): readonly S['retailer'][] =>
  shipments.map(({retailer}) => retailer);

export const getRetailerForShipment = <S extends Shipment>(
  {shipments}: Order<S>,
  shipmentId: Id,
): S['retailer'] | undefined => shipments.find(({id}) => id === shipmentId)?.retailer;

type OptionGroup = {readonly items: readonly {readonly name: string}[]};

export const getSelectedOptionsNames = (groups: readonly OptionGroup[]): readonly string[] =>
  groups.flatMap(({items}) => items.map(({name}) => name));

export const shipmentStateSchema = z.object({state: z.enum(EShipmentState)});
