import {uuidOf} from '../ids';
import {between} from './chance';
import {bare, onColour, type PictureSize, picturePath} from './pictures';
import {laterRestaurants, newRestaurants, restaurants} from './restaurants';
import type {Company, Retailer, RetailerSeed} from './shop-model';
import {laterShops, shops} from './shops';

/** New ones go to the end: the place gives the id. */
const seeds: readonly RetailerSeed[] = [
  ...shops,
  ...restaurants,
  ...laterShops,
  ...laterRestaurants,
  ...newRestaurants,
];

/** No region has the number 00, so these are nobody's. */
const registeredAs = (slug: string, digits: number) =>
  `00${Math.floor(between(`${slug} ${digits}`, 0.1, 1) * 10 ** (digits - 2))}`;

const companyOf = ({slug, company, licence, stores}: RetailerSeed): Company => {
  const isPerson = company.startsWith('ИП');
  return {
    name: company,
    inn: registeredAs(slug, isPerson ? 12 : 10),
    ogrn: registeredAs(slug, isPerson ? 15 : 13),
    address: stores[0]!,
    licence: licence ?? null,
  };
};

/** Who asks for a large order cooks large dishes. */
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

/** Nobody knew them when the town's customers placed the orders that they remember. */
export const isNew = ({slug}: Retailer): boolean => newRestaurants.some(seed => seed.slug === slug);

export const findRetailer = (id: number): Retailer | undefined => retailers[id - 1];

/** The pictures and colours by which customers know a shop; `service` is where this service answers. */
export const appearanceOf = ({emblem, cover, backgroundColor, blackTheme}: Retailer, service: string) => {
  const logo = (size: PictureSize) => service + picturePath(bare(emblem), 'bare', size);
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
