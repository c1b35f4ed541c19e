import {uuidOf} from '../ids';
import {onColour, type PictureSize, picturePath, withoutBackground} from './pictures';
import {laterRestaurants, newRestaurants, restaurants} from './restaurants';
import {seededBetween} from './seeded-random';
import type {Company, Retailer, RetailerSeed} from './shop-model';
import {laterShops, shops} from './shops';

/** Add new retailers at the end, because the position is the id. */
const seeds: readonly RetailerSeed[] = [
  ...shops,
  ...restaurants,
  ...laterShops,
  ...laterRestaurants,
  ...newRestaurants,
];

/** No real region has the code 00, so these numbers belong to nobody. */
const makeTaxNumber = (slug: string, digits: number) =>
  `00${Math.floor(seededBetween(`${slug} ${digits}`, 0.1, 1) * 10 ** (digits - 2))}`;

const companyOf = ({slug, company, licence, stores}: RetailerSeed): Company => {
  const isPerson = company.startsWith('ИП');
  return {
    name: company,
    inn: makeTaxNumber(slug, isPerson ? 12 : 10),
    ogrn: makeTaxNumber(slug, isPerson ? 15 : 13),
    address: stores[0]!,
    licence: licence ?? null,
  };
};

/** Estimates the price category from the minimum order. */
const priceCategoryOf = ({delivery}: RetailerSeed): Retailer['priceCategory'] => {
  const minOrder = delivery?.minOrder ?? 0;
  if (minOrder <= 40_000) return 'low';
  return minOrder >= 80_000 ? 'high' : 'average';
};

export const retailers: readonly Retailer[] = seeds.map(seed => {
  const {stores: addresses, ...known} = seed;
  const {atPickupPoints = false, slug} = seed;
  return {
    ...known,
    id: seeds.indexOf(seed) + 1,
    uuid: uuidOf(`retailer ${slug}`),
    addresses,
    atPickupPoints,
    priceCategory: priceCategoryOf(seed),
    company: companyOf(seed),
  };
});

/** Whether the retailer is too new for the earlier orders of the known customers. */
export const isNew = ({slug}: Retailer): boolean => newRestaurants.some(seed => seed.slug === slug);

export const findRetailer = (id: number): Retailer | undefined => retailers[id - 1];

/** Returns the logos and colours of a retailer. `service` is the base URL of the local service. */
export const appearanceOf = ({emblem, cover, backgroundColor, blackTheme}: Retailer, service: string) => {
  const logo = (size: PictureSize) => service + picturePath(withoutBackground(emblem), 'bare', size);
  return {
    backgroundColor,
    imageColor: backgroundColor,
    blackTheme,
    logoImage: logo(240),
    miniLogoImage: service + picturePath(onColour(emblem, backgroundColor), 'emblem', 120),
    sideImage: logo(360),
    cornerColor: backgroundColor,
    coverImage: service + picturePath(onColour(cover, backgroundColor), 'cover', 800),
  };
};
