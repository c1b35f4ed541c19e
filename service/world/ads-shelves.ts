import type {AdsOffer} from '../../packages/ads/fmodule-ads-banners/src/creatives';
import {AD_ANIMATION_ROUTE} from './ads-animation';
import type {Advert, AskedAds} from './ads-creative';
import {creativeOf} from './ads-creative';
import type {Offer} from './assortment';
import {findBrand} from './brand-pages';
import {isInCategory} from './catalogue';
import {type DepartmentKey, departments} from './goods';
import {picturePath} from './pictures';
import {productAnswerOf} from './products';
import type {Shelves} from './shelves';
import {stores} from './stores';

// Shelves of sponsored products, in stores that sell them.

interface Campaign {
  id: string;
  maker: string;
  advertiser: string;
  title: string;
  text: string;
  thing: string;
  ground: string;
}

const campaigns = {
  domovoy: {
    id: 'domovoy',
    maker: 'Домовой',
    advertiser: 'ООО «Домовой»',
    title: 'Дом сам себя не уберёт',
    text: 'Уборка с «Домовым»',
    thing: '1f9fd',
    ground: '#D5EEF3',
  },
  'chetyre-lapy-i-hvost': {
    id: 'chetyre-lapy-i-hvost',
    maker: 'Четыре лапы и хвост',
    advertiser: 'ИП Котова М. С.',
    title: 'Хвост доволен',
    text: 'Корм и лакомства',
    thing: '1f43e',
    ground: '#E3DBF6',
  },
} satisfies Record<string, Campaign>;

const decimal = (value: number | null | undefined) => (value == null ? null : String(value));

/** Converts a product to the format of the ad server, which has numbers as text. */
const toOffer = (offer: Offer, asked: AskedAds): AdsOffer => {
  const {id, price, originalPrice, unitPrice, originalUnitPrice, discount, volume, ...rest} = productAnswerOf(
    offer,
    asked,
  );
  return {
    ...rest,
    legacyOfferID: id,
    price: String(price),
    originalPrice: decimal(originalPrice),
    unitPrice: decimal(unitPrice),
    originalUnitPrice: decimal(originalUnitPrice),
    discount: decimal(discount),
    volume: decimal(volume),
  } as AdsOffer;
};

const MOST = 8;

const isForEverybody = ({goods, left}: Offer) => goods.restriction === null && left > 0;

const findTea = (storeId: number, shelves: Shelves): Offer | undefined =>
  shelves
    .offers(storeId)
    .find(offer => /^Чай чёрный.*«Тихий самовар»/.test(offer.goods.name) && isForEverybody(offer));

/** Whether the store shows the large banner, which it does if it sells the advertised tea. */
export const hasBrandZone = (storeId: number, shelves: Shelves): boolean =>
  findTea(storeId, shelves) !== undefined;

export const makeBrandZone = (advert: Advert, asked: AskedAds): object | undefined => {
  const offer = asked.storeId ? findTea(asked.storeId, asked.shelves) : undefined;
  return offer && {...creativeOf(advert, asked, 'big'), offerData: toOffer(offer, asked)};
};

/** The maker with the most products in the list. */
const findMaker = (offers: readonly Offer[]): string | undefined => {
  const counts = new Map<string, number>();
  for (const {goods} of offers) if (goods.maker) counts.set(goods.maker, (counts.get(goods.maker) ?? 0) + 1);
  return [...counts].toSorted(([, one], [, other]) => other - one)[0]?.[0];
};

const advertOf = ({id, advertiser, title, text, thing, ground}: Campaign, retailerId: number): Advert => ({
  id,
  advertiser,
  title,
  text,
  thing,
  ground,
  click: {type: 'deepLink', to: `lumeco://retailer/${retailerId}`},
});

/** Makes an ad for each product. Each one contains the title of the whole shelf. */
const makeShelf = (campaign: Campaign, offers: readonly Offer[], asked: AskedAds): readonly object[] =>
  offers.slice(0, MOST).map(offer => ({
    ...creativeOf(advertOf(campaign, offer.retailerId), asked, 'thing'),
    id: `${campaign.id}-${offer.id}`,
    sourceImageURL: asked.service + picturePath({codes: [campaign.thing], ground: 'clear'}, 'emblem', 240),
    creativeFormat: 'NATIVE_SHELF',
    // Only makers that advertise in the whole town have a web page.
    ...(findCampaign(campaign.id) ? {} : {clickURLWEB: ''}),
    // Inside the retailer's store, the ad has no link.
    ...(asked.storeId ? {clickURL: ''} : {}),
    offerData: toOffer(offer, asked),
    shelfTitle: campaign.title,
    shelfText: campaign.text,
    shelfTag: '',
    shelfBanner: null,
    lottieAnimationURL: '',
  }));

const OF_STORE = Object.values(campaigns);

const shelfOfStore = (asked: AskedAds): readonly object[] => {
  const offers = asked.storeId ? asked.shelves.offers(asked.storeId).filter(isForEverybody) : [];
  const found = OF_STORE.map(campaign => ({
    campaign,
    offers: offers.filter(({goods}) => goods.maker === campaign.maker),
  })).find(({offers: own}) => own.length > 0);
  return found ? makeShelf(found.campaign, found.offers, asked) : [];
};

const campaignOf = (maker: string, thing: string): Campaign => ({
  id: `maker-${maker.length}`,
  maker,
  advertiser: `ООО «${maker}»`,
  title: `«${maker}» советует`,
  text: '',
  thing,
  ground: '#F3E0CF',
});

const shelfOfMaker = (offers: readonly Offer[], asked: AskedAds): readonly object[] => {
  const fitting = offers.filter(isForEverybody);
  const maker = findMaker(fitting);
  return maker
    ? makeShelf(
        campaignOf(maker, '1f6cd'),
        fitting.filter(({goods}) => goods.maker === maker),
        asked,
      )
    : [];
};

/**
 * Departments that always have a sponsored shelf. The others have one only if the flag asks for many ads,
 * because customers look for food there.
 */
const QUIET: readonly DepartmentKey[] = ['household', 'pets', 'beauty'];

const shelfOfCategory = (asked: AskedAds, isAnywhere: boolean): readonly object[] => {
  const {storeId, categoryId, shelves} = asked;
  if (!storeId || !categoryId) return [];
  const offers = shelves.offers(storeId).filter(offer => isInCategory(offer, categoryId));
  const ids = QUIET.map(key => departments[key].id);
  return isAnywhere || offers.every(({goods}) => ids.includes(goods.departmentId))
    ? shelfOfMaker(offers, asked)
    : [];
};

const shelfOfQuery = (asked: AskedAds): readonly object[] => {
  const {storeId, query = '', shelves} = asked;
  const text = query.trim().toLowerCase();
  const offers = storeId && text ? shelves.offers(storeId) : [];
  return shelfOfMaker(
    offers.filter(({goods}) => goods.name.toLowerCase().includes(text)),
    asked,
  );
};

/** The shelf on a brand's own page. */
const shelfOfBrand = (asked: AskedAds): readonly object[] => {
  const brand = findBrand(asked.brandPageId);
  if (!brand || !asked.storeId) return [];
  const offers = asked.shelves
    .offers(asked.storeId)
    .filter(offer => isForEverybody(offer) && offer.goods.maker === brand.maker);
  return makeShelf(campaignOf(brand.maker, brand.emblem), offers, asked);
};

const SHOPS_ON_MAIN = 2;

/** Sponsored products of several retailers. */
const shelfOfTown = (asked: AskedAds): readonly object[] => {
  const campaign = campaigns['chetyre-lapy-i-hvost'];
  const ofShops = stores()
    .filter(({retailerId}, index, all) => all.findIndex(store => store.retailerId === retailerId) === index)
    .map(({id}) => asked.shelves.offers(id).filter(isForEverybody))
    .map(all => all.filter(({goods}) => goods.maker === campaign.maker))
    .filter(all => all.length > 0)
    .slice(0, SHOPS_ON_MAIN);
  // Products of the retailers alternate.
  const offers = Array.from({length: MOST / SHOPS_ON_MAIN}, (_, place) =>
    ofShops.flatMap(all => all[place] ?? []),
  );
  return makeShelf(campaign, offers.flat(), asked);
};

/** Sponsored dishes in a restaurant's cart. Only dishes without required options are shown. */
const shelfOfRestaurant = (asked: AskedAds): readonly object[] => {
  const dishes = asked.storeId ? asked.shelves.offers(asked.storeId) : [];
  return makeShelf(
    campaignOf('К столу', '1f375'),
    dishes.filter(offer => isForEverybody(offer) && offer.goods.options.length === 0),
    asked,
  );
};

// Variants that few advertisers pay for.

const withBanner = (shelf: readonly object[], {service}: AskedAds) =>
  shelf.map(creative => ({
    ...creative,
    shelfTitle: 'Всё для уборки',
    shelfText: '',
    shelfBanner: {
      id: 'domovoy-banner',
      sourceImageURL: `${service}/ad_pictures/banner/domovoy.webp`,
      vastURL: '',
    },
  }));

const withAnimation = (shelf: readonly object[], {service}: AskedAds) =>
  shelf.map(creative => ({...creative, lottieAnimationURL: service + AD_ANIMATION_ROUTE}));

const asComplementary = (shelf: readonly object[]) =>
  shelf.map(creative => ({
    ...creative,
    creativeFormat: 'COMPLIMENTARY_SHELF',
    complimentaryShelfData: {topBgColor: '#F3E0CF', bottomBgColor: '#FFFFFF'},
  }));

const SHEET_HOURS = 24;

/** A bottom sheet with a picture, text and products. */
const sheetWith = (campaign: Campaign, asked: AskedAds): readonly object[] => {
  const {thing, title} = campaign;
  const store = stores().find(({id}) =>
    asked.shelves.offers(id).some(offer => offer.goods.maker === campaign.maker && isForEverybody(offer)),
  );
  const offers = store
    ? asked.shelves.offers(store.id).filter(offer => offer.goods.maker === campaign.maker)
    : [];
  return makeShelf(campaign, offers.filter(isForEverybody), asked).map(creative => ({
    ...creative,
    sourceImageURL: `${asked.service}/ad_pictures/big/${campaign.id}.webp`,
    shelfTitle: 'Порадуйте своих',
    shelfText: `Товары «${campaign.maker}» привезём сегодня`,
    shelfTag: 'В магазин',
    titleText: title,
    triggerIconURL: asked.service + picturePath({codes: [thing], ground: 'clear'}, 'bare', 240),
    bottomSheetIntervalHours: SHEET_HOURS,
  }));
};

/** A bottom sheet with a promo code under a scratch layer. */
const sheetWithGift = (asked: AskedAds): readonly object[] =>
  sheetWith(campaigns.domovoy, asked).map(creative => ({
    ...creative,
    shelfTitle: 'Под\u00a0слоем\u00a0— скидка',
    shelfText: 'Работает в\u00a0любом магазине при заказе от\u00a01\u00a0000\u00a0₽',
    promotionCode: 'САМОВАР150',
    promotionDescription: '−150\u00a0₽ на\u00a0продукты',
    animationParams: {interactionType: 'scratch'},
  }));

/** Ads for services that aren't sold in the app. Each card links to its provider. */
const shelfOfAdvice = (asked: AskedAds): readonly object[] => {
  const {service} = asked;
  const advice = [
    {id: 'vitaminy', title: 'Хватает ли витаминов?', text: 'Анализы за день', thing: '1f9ea'},
    {id: 'zrenie', title: 'Проверьте зрение', text: 'Оптика на Баумана', thing: '1f453'},
    {id: 'spina', title: 'Спина скажет спасибо', text: 'Лечебная гимнастика', thing: '1f9d8'},
  ];
  return advice.map(({id, title, text, thing}) => ({
    ...creativeOf(
      {
        ...{id, title, text, thing},
        advertiser: 'ООО «Здоровый день»',
        ground: '#D5EEF3',
        click: {type: 'external', to: '/advertisers/zdorovy-den'},
      },
      asked,
      'thing',
    ),
    creativeFormat: 'CLICK_OUT_SHELF',
    sourceImageURL: service + picturePath({codes: [thing], ground: 'd5eef3'}, 'emblem', 240),
    shelfTitle: 'Здоровье рядом',
    shelfText: 'Посоветуйтесь с\u00a0врачом',
    shelfTag: '',
    shelfBanner: null,
    lottieAnimationURL: '',
    clickOutData: {},
  }));
};

/** Finds the ad of a campaign, whose pictures are drawn like those of other ads. */
export const findCampaign = (id: string): Advert | undefined =>
  Object.hasOwn(campaigns, id) ? advertOf(campaigns[id as keyof typeof campaigns], 1) : undefined;

/**
 * Returns the sponsored shelf or bottom sheet of a placement. Many placements have one only if the flag asks
 * for many ads.
 */
export const goodsAt = (place: string, asked: AskedAds, isMany: boolean): readonly object[] => {
  switch (place) {
    case 'shelf-retailer-main':
      return shelfOfStore(asked);
    case 'shelf-cart':
      return isMany ? withBanner(shelfOfStore(asked), asked) : shelfOfStore(asked);
    case 'shelf-cart-rte':
      return isMany ? shelfOfRestaurant(asked) : [];
    // Usually just one product.
    case 'shelf-order':
      return shelfOfMaker(asked.storeId ? asked.shelves.offers(asked.storeId) : [], asked).slice(
        0,
        isMany ? MOST : 1,
      );
    case 'shelf-catalog-listview':
    case 'shelf-additional-order-catalog-listview':
      return shelfOfCategory(asked, isMany);
    case 'shelf-brand-page':
      return shelfOfBrand(asked);
    case 'bottom-sheet-your-promocodes':
      return isMany ? sheetWithGift(asked) : [];
    case 'bottom-sheet-zoo':
      return sheetWith(campaigns['chetyre-lapy-i-hvost'], asked);
    case 'shelf-main-store-select':
      return isMany ? withAnimation(shelfOfTown(asked), asked) : [];
    case 'shelf-suggest-multiretail-grocery':
      return isMany ? shelfOfTown(asked) : [];
    case 'shelf-search':
      return isMany ? asComplementary(shelfOfQuery(asked)) : [];
    case 'shelf-suggest-grocery':
      return isMany ? shelfOfStore(asked) : [];
    case 'shelf-suggest-pharmacy':
      return isMany ? shelfOfAdvice(asked) : [];
    default:
      return isMany && place.startsWith('bottom-sheet-') ? sheetWith(campaigns.domovoy, asked) : [];
  }
};
