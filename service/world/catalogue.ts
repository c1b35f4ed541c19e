import type {StoreCatalogue} from '../../packages/fmodule-retailer-home/src/server';
import type {Offer, StoreCategory} from './assortment';
import {photoAt, pictureOf, picturePath} from './pictures';
import {needsAge, requirements} from './restrictions';
import type {Shelves} from './shelves';

type Department = StoreCatalogue['departments'][number];
type Product = NonNullable<Department['products']>[number];

/** A shop with fewer goods shows all of them on its page. */
const SMALL = 500;
/** A shop with fewer departments is walked through by what is in them. */
const FEW_DEPARTMENTS = 5;

const blur = (address: string) => address.replace(/\/size-(\d+)\//, '/size-$1-blur/');

const requirementsOf = ({goods: {restriction}}: Offer) => (restriction ? [requirements[restriction]] : []);

const productOf = (offer: Offer, service: string): Product => {
  const {id, goods, price, oldPrice, left} = offer;
  const photo = photoAt(service, goods.picture);
  const originalPrice = oldPrice ?? price;
  return {
    id,
    sku: goods.sku,
    name: goods.name,
    price: price / 100,
    originalPrice: originalPrice / 100,
    discountPercent: Math.round((1 - price / originalPrice) * 100),
    humanVolume: goods.size.text,
    active: left > 0,
    images: [photo],
    blurredImages: needsAge(goods)
      ? [
          {
            miniUrl: blur(photo.miniUrl),
            smallUrl: blur(photo.smallUrl),
            previewUrl: blur(photo.previewUrl),
            productUrl: blur(photo.productUrl),
            originalUrl: blur(photo.originalUrl),
          },
        ]
      : [],
    requirements: requirementsOf(offer),
  };
};

const sectionsOf = (categories: readonly StoreCategory[]): readonly StoreCategory[] =>
  categories.length < FEW_DEPARTMENTS
    ? categories.flatMap(category => (category.children.length ? category.children : [category]))
    : categories;

/** What a store's page opens with: its categories and, in a small shop, everything in them. */
export const catalogueOf = (shelves: Shelves, storeId: number, service: string): StoreCatalogue => {
  const offers = shelves.offers(storeId);
  const isSmall = offers.length < SMALL;
  const departments = sectionsOf(shelves.categories(storeId)).map(({id, name, count, picture, adult}) => {
    const inside = offers.filter(({goods}) => goods.categoryId === id || goods.departmentId === id);
    const first = inside[0];
    return {
      id,
      name,
      productsCount: count,
      iconUrl: service + picturePath(pictureOf(picture), 'whole', 240),
      requirements: adult && first ? requirementsOf(first) : [],
      ...(isSmall ? {products: inside.map(offer => productOf(offer, service))} : {}),
    };
  });
  return {catalogType: isSmall ? 'flat' : 'tree', departments};
};
