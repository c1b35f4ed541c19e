/*
 * Picks products from the shelves of stores and wraps each in an ad creative, so a sponsored shelf
 * is a list of creatives that repeat the shelf's title and text. The function at the end chooses a
 * builder by placement name. Most builders filter the offers down to one maker and pass them to
 * makeShelf, which limits their number and fills in the common fields. Variants such as a banner,
 * an animation or a bottom sheet then copy those creatives and override some fields. An empty list
 * means no ad, and it passes through each step unchanged.
 */
import type {AdsOffer} from '../../packages/ads/fmodule-ads-banners/src/creatives';
import {AD_ANIMATION_ROUTE} from './ads-animation';
import type {AdRequest, Advert} from './ads-creative';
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
  /**
   * Starts the id of each product's ad and also names the picture of a bottom sheet, so it has to
   * be a key of the campaigns for that picture to be found.
   */
  id: string;
  /**
   * Compared with the maker of the goods character for character. A different spelling leaves the
   * shelf empty.
   */
  maker: string;
  advertiser: string;
  title: string;
  text: string;
  emoji: string;
  ground: string;
}

/**
 * The order matters: a store that sells products of both makers shows the first campaign.
 */
const campaigns = {
  domovoy: {
    id: 'domovoy',
    maker: 'Домовой',
    advertiser: 'ООО «Домовой»',
    title: 'Дом сам себя не уберёт',
    text: 'Уборка с «Домовым»',
    emoji: '1f9fd',
    ground: '#D5EEF3',
  },
  'chetyre-lapy-i-hvost': {
    id: 'chetyre-lapy-i-hvost',
    maker: 'Четыре лапы и хвост',
    advertiser: 'ИП Котова М. С.',
    title: 'Хвост доволен',
    text: 'Корм и лакомства',
    emoji: '1f43e',
    ground: '#E3DBF6',
  },
} satisfies Record<string, Campaign>;

/**
 * Null and undefined both become null rather than the text "null", while 0 becomes "0".
 */
const numberToText = (value: number | null | undefined) => (value == null ? null : String(value));

/** Converts a product to the format of the ad server, which has numbers as text. */
const toOffer = (offer: Offer, adRequest: AdRequest): AdsOffer => {
  // These fields are taken out because the ad format renames the id and wants the numbers as text.
  // Everything else passes through as it is.
  const {id, price, originalPrice, unitPrice, originalUnitPrice, discount, volume, ...rest} = productAnswerOf(
    offer,
    adRequest,
  );
  return {
    ...rest,
    legacyOfferID: id,
    price: String(price),
    originalPrice: numberToText(originalPrice),
    unitPrice: numberToText(unitPrice),
    originalUnitPrice: numberToText(originalUnitPrice),
    discount: numberToText(discount),
    volume: numberToText(volume),
  } as AdsOffer;
};

const MAX_PRODUCTS = 8;

/**
 * An ad may be seen by anyone, so restricted goods are left out, as are goods that have run out.
 */
const isOfferedToEveryone = ({goods, left}: Offer) => goods.restriction === null && left > 0;

/**
 * The name has to begin with «Чай чёрный» and mention the brand later on. The first such offer
 * that is available wins.
 */
const findTea = (storeId: number, shelves: Shelves): Offer | undefined =>
  shelves
    .offers(storeId)
    .find(offer => /^Чай чёрный.*«Тихий самовар»/.test(offer.goods.name) && isOfferedToEveryone(offer));

/** Whether the store shows the large banner, which it does if it sells the advertised tea. */
export const hasBrandZone = (storeId: number, shelves: Shelves): boolean =>
  findTea(storeId, shelves) !== undefined;

/**
 * Gives undefined without a store or without the tea, and the caller has to show something else
 * then. The product replaces the null offer data of an ordinary creative.
 */
export const makeBrandZone = (advert: Advert, adRequest: AdRequest): object | undefined => {
  const offer = adRequest.storeId ? findTea(adRequest.storeId, adRequest.shelves) : undefined;
  return offer && {...creativeOf(advert, adRequest, 'big'), offerData: toOffer(offer, adRequest)};
};

/** The maker with the most products in the list. */
const findMaker = (offers: readonly Offer[]): string | undefined => {
  const counts = new Map<string, number>();
  // Goods without a maker don't count.
  for (const {goods} of offers) if (goods.maker) counts.set(goods.maker, (counts.get(goods.maker) ?? 0) + 1);
  // The sort is stable, so of two makers with equal counts the one seen first wins. With counts of
  // 2, 3 and 3 that is the second maker. An empty list gives undefined.
  return [...counts].toSorted(([, one], [, other]) => other - one)[0]?.[0];
};

/**
 * The retailer is passed in separately because products of one campaign may come from different
 * retailers, and each ad has to open its own.
 */
const advertOf = ({id, advertiser, title, text, emoji, ground}: Campaign, retailerId: number): Advert => ({
  id,
  advertiser,
  title,
  text,
  emoji,
  ground,
  click: {type: 'deepLink', to: `lumeco://retailer/${retailerId}`},
});

/** Makes an ad for each product. Each one contains the title of the whole shelf. */
const makeShelf = (campaign: Campaign, offers: readonly Offer[], adRequest: AdRequest): readonly object[] =>
  offers.slice(0, MAX_PRODUCTS).map(offer => ({
    ...creativeOf(advertOf(campaign, offer.retailerId), adRequest, 'thing'),
    id: `${campaign.id}-${offer.id}`,
    sourceImageURL:
      adRequest.service + picturePath({codes: [campaign.emoji], ground: 'clear'}, 'emblem', 240),
    creativeFormat: 'NATIVE_SHELF',
    // Only makers that advertise in the whole town have a web page.
    ...(findCampaign(campaign.id) ? {} : {clickURLWEB: ''}),
    // Inside the retailer's store, the ad has no link.
    ...(adRequest.storeId ? {clickURL: ''} : {}),
    offerData: toOffer(offer, adRequest),
    shelfTitle: campaign.title,
    shelfText: campaign.text,
    shelfTag: '',
    shelfBanner: null,
    lottieAnimationURL: '',
  }));

const storeCampaigns = Object.values(campaigns);

const shelfOfStore = (adRequest: AdRequest): readonly object[] => {
  const offers = adRequest.storeId
    ? adRequest.shelves.offers(adRequest.storeId).filter(isOfferedToEveryone)
    : [];
  // Takes the first campaign with at least one available product here. Shelves of two campaigns
  // are never mixed.
  const found = storeCampaigns
    .map(campaign => ({
      campaign,
      offers: offers.filter(({goods}) => goods.maker === campaign.maker),
    }))
    .find(({offers: own}) => own.length > 0);
  return found ? makeShelf(found.campaign, found.offers, adRequest) : [];
};

/**
 * Makes a campaign for a maker that has none of its own. «К столу» has 7 characters, so its id is
 * maker-7. That is not a key of the campaigns, and makeShelf therefore leaves out the web link.
 */
const campaignOf = (maker: string, emoji: string): Campaign => ({
  id: `maker-${maker.length}`,
  maker,
  advertiser: `ООО «${maker}»`,
  title: `«${maker}» советует`,
  text: '',
  emoji,
  ground: '#F3E0CF',
});

const shelfOfMaker = (offers: readonly Offer[], adRequest: AdRequest): readonly object[] => {
  // Filtering comes before the count. Otherwise a maker whose goods have all run out could win and
  // leave the shelf empty.
  const fitting = offers.filter(isOfferedToEveryone);
  const maker = findMaker(fitting);
  return maker
    ? makeShelf(
        campaignOf(maker, '1f6cd'),
        fitting.filter(({goods}) => goods.maker === maker),
        adRequest,
      )
    : [];
};

/**
 * Departments that always have a sponsored shelf. The others have one only if the flag asks for many ads,
 * because customers look for food there.
 */
const ALWAYS_SPONSORED: readonly DepartmentKey[] = ['household', 'pets', 'beauty'];

/**
 * Without the flag, each product of the category has to belong to an always sponsored department.
 * One product from another department is enough to hide the shelf.
 */
const shelfOfCategory = (adRequest: AdRequest, isAnywhere: boolean): readonly object[] => {
  const {storeId, categoryId, shelves} = adRequest;
  // Both ids are needed: the store gives the products, and the category narrows them down.
  if (!storeId || !categoryId) return [];
  const offers = shelves.offers(storeId).filter(offer => isInCategory(offer, categoryId));
  const ids = ALWAYS_SPONSORED.map(key => departments[key].id);
  // An empty category passes this check too, but shelfOfMaker finds no maker in it and returns an
  // empty list.
  return isAnywhere || offers.every(({goods}) => ids.includes(goods.departmentId))
    ? shelfOfMaker(offers, adRequest)
    : [];
};

const shelfOfQuery = (adRequest: AdRequest): readonly object[] => {
  const {storeId, query = '', shelves} = adRequest;
  const text = query.trim().toLowerCase();
  // Every name includes an empty text, so a blank query has to stop here or it would match the
  // whole store.
  const offers = storeId && text ? shelves.offers(storeId) : [];
  // The shelf shows only the maker with the most matches, not everything that was found.
  return shelfOfMaker(
    offers.filter(({goods}) => goods.name.toLowerCase().includes(text)),
    adRequest,
  );
};

/** The shelf on a brand's own page. */
const shelfOfBrand = (adRequest: AdRequest): readonly object[] => {
  const brand = findBrand(adRequest.brandPageId);
  // An unknown brand or a request outside of a store gives no shelf.
  if (!brand || !adRequest.storeId) return [];
  const offers = adRequest.shelves
    .offers(adRequest.storeId)
    .filter(offer => isOfferedToEveryone(offer) && offer.goods.maker === brand.maker);
  return makeShelf(campaignOf(brand.maker, brand.emblem), offers, adRequest);
};

/**
 * Has to divide MAX_PRODUCTS evenly, as the quotient is the number of products taken from each
 * store: 8 / 2 = 4.
 */
const STORES_ON_MAIN_SCREEN = 2;

/** Sponsored products of several retailers. */
const shelfOfTown = (adRequest: AdRequest): readonly object[] => {
  const campaign = campaigns['chetyre-lapy-i-hvost'];
  // Keeps the first store of each retailer, so two branches of one chain don't fill the shelf.
  // Stores without products of the campaign drop out before the limit applies, and so don't use up
  // a place.
  const offersByStore = stores()
    .filter(({retailerId}, index, all) => all.findIndex(store => store.retailerId === retailerId) === index)
    .map(({id}) => adRequest.shelves.offers(id).filter(isOfferedToEveryone))
    .map(all => all.filter(({goods}) => goods.maker === campaign.maker))
    .filter(all => all.length > 0)
    .slice(0, STORES_ON_MAIN_SCREEN);
  // Products of the retailers alternate.
  const offers = Array.from({length: MAX_PRODUCTS / STORES_ON_MAIN_SCREEN}, (_, place) =>
    offersByStore.flatMap(all => all[place] ?? []),
  );
  // Each row holds one product per store. If the stores have 3 and 5 products, the rows hold 2, 2,
  // 2 and 1, which makes 7 ads: a store that runs out is skipped, and the other doesn't fill its
  // places.
  return makeShelf(campaign, offers.flat(), adRequest);
};

/** Sponsored dishes in a restaurant's cart. Only dishes without required options are shown. */
const shelfOfRestaurant = (adRequest: AdRequest): readonly object[] => {
  const dishes = adRequest.storeId ? adRequest.shelves.offers(adRequest.storeId) : [];
  // Here the maker's name serves only as a heading. The dishes are not filtered by maker.
  return makeShelf(
    campaignOf('К столу', '1f375'),
    dishes.filter(offer => isOfferedToEveryone(offer) && offer.goods.options.length === 0),
    adRequest,
  );
};

// Variants that few advertisers pay for.

const withBanner = (shelf: readonly object[], {service}: AdRequest) =>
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

/**
 * Replaces the empty animation address that makeShelf sets.
 */
const withAnimation = (shelf: readonly object[], {service}: AdRequest) =>
  shelf.map(creative => ({...creative, lottieAnimationURL: service + AD_ANIMATION_ROUTE}));

/**
 * The format and the colours go together, and the products and texts stay as they were.
 */
const asComplementary = (shelf: readonly object[]) =>
  shelf.map(creative => ({
    ...creative,
    creativeFormat: 'COMPLIMENTARY_SHELF',
    complimentaryShelfData: {topBgColor: '#F3E0CF', bottomBgColor: '#FFFFFF'},
  }));

const SHEET_HOURS = 24;

/** A bottom sheet with a picture, text and products. */
const sheetWith = (campaign: Campaign, adRequest: AdRequest): readonly object[] => {
  const {emoji, title} = campaign;
  // Searches all stores and takes the first with an available product of the maker, whatever store
  // the request names. The products therefore come from one store.
  const store = stores().find(({id}) =>
    adRequest.shelves
      .offers(id)
      .some(offer => offer.goods.maker === campaign.maker && isOfferedToEveryone(offer)),
  );
  const offers = store
    ? adRequest.shelves.offers(store.id).filter(offer => offer.goods.maker === campaign.maker)
    : [];
  // If no store has such products, the list is empty and no sheet is shown. Otherwise each
  // creative carries the full text of the sheet, just as it does for a shelf.
  return makeShelf(campaign, offers.filter(isOfferedToEveryone), adRequest).map(creative => ({
    ...creative,
    sourceImageURL: `${adRequest.service}/ad_pictures/big/${campaign.id}.webp`,
    shelfTitle: 'Порадуйте своих',
    shelfText: `Товары «${campaign.maker}» привезём сегодня`,
    shelfTag: 'В магазин',
    titleText: title,
    triggerIconURL: adRequest.service + picturePath({codes: [emoji], ground: 'clear'}, 'bare', 240),
    bottomSheetIntervalHours: SHEET_HOURS,
  }));
};

/** A bottom sheet with a promo code under a scratch layer. */
const sheetWithGift = (adRequest: AdRequest): readonly object[] =>
  sheetWith(campaigns.domovoy, adRequest).map(creative => ({
    ...creative,
    shelfTitle: 'Под\u00a0слоем\u00a0— скидка',
    shelfText: 'Работает в\u00a0любом магазине при заказе от\u00a01\u00a0000\u00a0₽',
    promotionCode: 'САМОВАР150',
    promotionDescription: '−150\u00a0₽ на\u00a0продукты',
    animationParams: {interactionType: 'scratch'},
  }));

/** Ads for services that aren't sold in the app. Each card links to its provider. */
const shelfOfAdvice = (adRequest: AdRequest): readonly object[] => {
  const {service} = adRequest;
  const advice = [
    {id: 'vitaminy', title: 'Хватает ли витаминов?', text: 'Анализы за день', emoji: '1f9ea'},
    {id: 'zrenie', title: 'Проверьте зрение', text: 'Оптика на Баумана', emoji: '1f453'},
    {id: 'spina', title: 'Спина скажет спасибо', text: 'Лечебная гимнастика', emoji: '1f9d8'},
  ];
  // The fields after the spread replace those of the ordinary creative, so the picture here is the
  // one with a coloured ground. The link starts with a slash, and creativeOf puts the service
  // address before it. No product is attached.
  return advice.map(({id, title, text, emoji}) => ({
    ...creativeOf(
      {
        ...{id, title, text, emoji},
        advertiser: 'ООО «Здоровый день»',
        ground: '#D5EEF3',
        click: {type: 'external', to: '/advertisers/zdorovy-den'},
      },
      adRequest,
      'thing',
    ),
    creativeFormat: 'CLICK_OUT_SHELF',
    sourceImageURL: service + picturePath({codes: [emoji], ground: 'd5eef3'}, 'emblem', 240),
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
export const sponsoredShelfAt = (
  place: string,
  adRequest: AdRequest,
  hasManyAds: boolean,
): readonly object[] => {
  // The flag only widens the choice. Placements that ignore it, such as the store's main page,
  // show the same shelf either way.
  switch (place) {
    case 'shelf-retailer-main':
      return shelfOfStore(adRequest);
    case 'shelf-cart':
      // The shelf holds the same products in both cases. The flag adds a banner and changes the
      // heading.
      return hasManyAds ? withBanner(shelfOfStore(adRequest), adRequest) : shelfOfStore(adRequest);
    case 'shelf-cart-rte':
      return hasManyAds ? shelfOfRestaurant(adRequest) : [];
    // Usually just one product.
    case 'shelf-order':
      // makeShelf has already limited the list to MAX_PRODUCTS, so with the flag this slice
      // removes nothing.
      return shelfOfMaker(
        adRequest.storeId ? adRequest.shelves.offers(adRequest.storeId) : [],
        adRequest,
      ).slice(0, hasManyAds ? MAX_PRODUCTS : 1);
    case 'shelf-catalog-listview':
    case 'shelf-additional-order-catalog-listview':
      return shelfOfCategory(adRequest, hasManyAds);
    case 'shelf-brand-page':
      return shelfOfBrand(adRequest);
    case 'bottom-sheet-your-promocodes':
      return hasManyAds ? sheetWithGift(adRequest) : [];
    case 'bottom-sheet-zoo':
      return sheetWith(campaigns['chetyre-lapy-i-hvost'], adRequest);
    case 'shelf-main-store-select':
      return hasManyAds ? withAnimation(shelfOfTown(adRequest), adRequest) : [];
    case 'shelf-suggest-multiretail-grocery':
      return hasManyAds ? shelfOfTown(adRequest) : [];
    case 'shelf-search':
      // The wrapper maps over the list, so a search without a match stays empty.
      return hasManyAds ? asComplementary(shelfOfQuery(adRequest)) : [];
    case 'shelf-suggest-grocery':
      return hasManyAds ? shelfOfStore(adRequest) : [];
    case 'shelf-suggest-pharmacy':
      return hasManyAds ? shelfOfAdvice(adRequest) : [];
    default:
      // A bottom sheet without a case of its own gets the general campaign, but only with the
      // flag. Any other unknown placement has no ad.
      return hasManyAds && place.startsWith('bottom-sheet-') ? sheetWith(campaigns.domovoy, adRequest) : [];
  }
};
