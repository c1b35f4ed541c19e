type Key = string | number | null | undefined;
type Entity = {readonly id?: Key};
type Product = Entity & {readonly priceType?: unknown};
type LineItem = Entity & {readonly product: Product};
type Shipment = Entity & {
  readonly lineItems: readonly LineItem[];
  readonly retailer: Entity;
  readonly itemCountInStock?: number | null | undefined;
};
type Order = {
  readonly number?: string | null | undefined;
  readonly shipments: readonly Shipment[];
  readonly address?: Entity | null | undefined;
};

/** A table of records by key. If a key comes twice, the later fields replace the earlier ones. */
const makeTable = <T extends object>() => {
  // A plain object lists integer keys first, in ascending order, and then the other keys in the order of
  // insertion.
  const records: Record<string, T> = Object.create(null);
  return {
    add: (key: Key, record: T): void => {
      const name = String(key);
      records[name] = {...records[name], ...record};
    },
    list: (): readonly T[] => Object.values(records),
  };
};

/** Splits orders into lists of their parts, linked by IDs. */
export const collectOrders = <O extends Order>(orders: readonly O[]) => {
  type S = O['shipments'][number];
  type L = S['lineItems'][number];
  const tables = {
    orders: makeTable<
      O & {readonly shipmentIds: readonly Key[]; readonly addressId: Key; readonly itemCountInStock: number}
    >(),
    shipments: makeTable<
      S & {readonly orderId: Key; readonly lineItemIds: readonly Key[]; readonly retailerId: Key}
    >(),
    lineItems: makeTable<
      L & {
        readonly shipmentId: Key;
        readonly orderId: Key;
        readonly productId: Key;
        readonly priceType: unknown;
      }
    >(),
    products: makeTable<L['product']>(),
    retailers: makeTable<S['retailer']>(),
    addresses: makeTable<NonNullable<O['address']>>(),
  };
  for (const order of orders) {
    const {shipments, address} = order;
    const orderId = order.number ?? null;
    tables.orders.add(order.number, {
      ...order,
      shipmentIds: shipments.map(({id}) => id),
      addressId: address?.id ?? null,
      itemCountInStock: shipments.reduce((sum, {itemCountInStock}) => sum + (itemCountInStock ?? 0), 0),
    });
    for (const shipment of shipments) {
      const {id: shipmentId, lineItems, retailer} = shipment;
      tables.shipments.add(shipmentId, {
        ...shipment,
        orderId,
        lineItemIds: lineItems.map(({id}) => id),
        retailerId: retailer.id,
      });
      for (const lineItem of lineItems) {
        const {product} = lineItem;
        const {priceType} = product;
        tables.lineItems.add(lineItem.id, {
          ...lineItem,
          shipmentId,
          orderId,
          productId: product.id,
          priceType,
        });
        tables.products.add(product.id, product);
      }
      tables.retailers.add(retailer.id, retailer);
    }
    if (address) tables.addresses.add(address.id, address as NonNullable<O['address']>);
  }
  return {
    orders: tables.orders.list(),
    shipments: tables.shipments.list(),
    lineItems: tables.lineItems.list(),
    products: tables.products.list(),
    retailers: tables.retailers.list(),
    addresses: tables.addresses.list(),
  };
};

export const collectOrder = <O extends Order>(order: O) => collectOrders([order]);
