import type {Offer} from './assortment';
import type {Cart, CartLine} from './carts';
import {isPaidInParts, scheduleOf} from './instalments';
import {productAnswerOf, type ResponseContext} from './products';
import {appearanceOf, findRetailer} from './retailers';
import type {Shelves} from './shelves';
import {findStore, storesFor} from './stores';

// Data that only the cart screen needs.

/** Describes the product of a line, and its chosen options. */
export const describeLine = (
  {options}: Pick<CartLine, 'options'>,
  offer: Offer,
  responseContext: ResponseContext,
) => {
  const {sku, gramsPerUnit, images, requirements, ...product} = productAnswerOf(offer, responseContext);
  const {name, price, unitPrice, originalPrice, discount, bmplValues, priceType} = product;
  const {volumeType, humanVolume, itemsPerPack, maxPerOrder, adult, prescriptionDrug} = product;
  return {
    itemOptions: options.map(chosen => {
      const group = offer.goods.options.find(({id}) => id === chosen.optionGroupId);
      const item = group?.items.find(({sku}) => sku === chosen.productSku);
      return {...chosen, title: group?.title, name: item?.name, price: item && item.price / 100};
    }),
    product: {
      productSku: sku,
      name,
      price,
      unitPrice,
      originalPrice,
      discount,
      bmplValues,
      priceType,
      weight: gramsPerUnit,
      volumeType,
      humanVolume,
      itemsPerPack,
      maxPerOrder,
      image: images[0] && {smallUrl: images[0].smallUrl},
      adult,
      alcohol: requirements.some(({type}) => type === 'alcohol'),
      prescriptionDrug,
      requirements,
      gift: offer.giftFrom !== undefined,
    },
  };
};

/** Returns the gift that a store adds to large orders, if it is in stock. */
export const describeGifts = (storeId: number, shelves: Shelves, responseContext: ResponseContext) => {
  const offer = shelves.giftOf(storeId);
  if (!offer?.giftFrom || offer.left === 0) return [];
  const {id, retailerSku, giftFrom} = offer;
  const {product} = describeLine({options: []}, offer, responseContext);
  return [{offerId: String(id), retailerSku, minCartPrice: giftFrom / 100, product}];
};

/** `total` is in roubles. */
export const describeInstalments = (total: number, now: number) =>
  isPaidInParts(total, 'direct_bnpl') ? {items: scheduleOf(Math.round(total * 100), now)} : null;

export const describeRetailer = (id: number, service: string) => {
  const retailer = findRetailer(id)!;
  const {miniLogoImage, backgroundColor} = appearanceOf(retailer, service);
  const {name, slug, vertical} = retailer;
  return {
    id: String(id),
    vertical: vertical.toUpperCase(),
    name,
    slug,
    logoUrl: miniLogoImage,
    logoBackgroundColor: backgroundColor,
  };
};

export const describeStore = (id: number, {address, stores}: Cart) => {
  const store = findStore(id)!;
  const {pickup, vertical} = findRetailer(store.retailerId)!;
  // A pickup order can still be delivered if any store of the retailer delivers to the address.
  const isCollected = stores.get(id) === 'PICKUP';
  const isDelivered =
    address !== null &&
    storesFor(address).some(near => (isCollected ? near.retailerId === store.retailerId : near.id === id));
  const allowsInstalments = vertical !== 'restaurant';
  return {
    id: String(id),
    retailerId: String(store.retailerId),
    address: store.address,
    activeShippingMethods: [
      ...(isDelivered ? [{kind: 'BY_COURIER'}] : []),
      ...(pickup ? [{kind: 'PICKUP'}] : []),
    ],
    // Pickup orders can't be paid in instalments.
    hasOlvaBnplAvailableForPickup: false,
    hasOlvaBnplAvailableForByCourier: allowsInstalments,
  };
};
