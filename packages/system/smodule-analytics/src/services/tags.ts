type StoreOfRetailer = {readonly retailer: {readonly slug: string}};

export const getRetailerSlugTags = (stores?: readonly StoreOfRetailer[] | null): readonly string[] =>
  stores?.map(({retailer}) => `retailer_${retailer.slug}`) ?? [];

/** An address ends with its city. */
export const getCityTag = (address: string): string => `city_${address.split(', ').at(-1)}`;

/** The data of the event "Order Cancelled". */
export const getOrderCanceledParams = <Data>(data: Data): Data => data;
