import type {CurrentOrder} from '@lmco/smodule-current-order';

type Shipment = CurrentOrder['shipments'][number];
type Line = Pick<Shipment['lineItems'][number], 'packs' | 'selectedOptions'> & {
  readonly product: {readonly sku: string};
};
type Goods = Pick<CurrentOrder, 'shippingMethodKind'> & {
  readonly shipments: readonly (Pick<Shipment, 'number' | 'checkout'> & {
    readonly lineItems: readonly Line[];
  })[];
};

const describeLine = ({packs, product: {sku}, selectedOptions}: Line): string =>
  [sku, ...selectedOptions.flatMap(({items}) => items.map(item => item.sku)).sort(), packs].join(' ');

/** What of which shop is ordered, how much of it, and who fetches it: the same text for the same goods. */
export const describeGoods = ({shipments, shippingMethodKind}: Goods): string =>
  shipments
    .filter(({checkout}) => checkout)
    .map(({number, lineItems}) => [number, shippingMethodKind, ...lineItems.map(describeLine).sort()].join())
    .join(';');

type Numbers = {readonly shipments: readonly Pick<Shipment, 'number'>[]};

/**
 * Whether the order that the service has by a number is the one that this page shows. The number stood for the whole cart:
 * somebody may have ordered another shop's goods by it, in another tab or on another phone.
 */
export const isOrderOf = (known: Numbers, {shipments}: Pick<CurrentOrder, 'shipments'>): boolean =>
  shipments.every(
    ({number, checkout}) => !checkout || known.shipments.some(shipment => shipment.number === number),
  );
