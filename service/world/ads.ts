import type {MenuBannerDTO} from '../../packages/restaurants/utils-restaurants/src/menu';
import type {AdRequest, Advert} from './ads-creative';
import {creativeOf} from './ads-creative';
import {pageAdverts, pagePlacements} from './ads-pages';
import {findCampaign, sponsoredShelfAt} from './ads-shelves';
import {onboardingSlides} from './onboarding-slides';

const APP = 'lumeco://';

export const adverts = {
  'hleb-u-doma': {
    id: 'hleb-u-doma',
    advertiser: 'ИП Сафина А. Р.',
    title: 'Хлеб ещё тёплый',
    text: 'Пекарня «Корочка» в «Телеге»',
    emoji: '1f956',
    ground: '#F3E0CF',
    click: {type: 'deepLink', to: `${APP}retailer/1`},
  },
  'medovaya-gora': {
    id: 'medovaya-gora',
    advertiser: 'ООО «Медовая гора»',
    title: 'Мёд с лугов',
    text: 'Пасека «Медовая гора»',
    emoji: '1f36f',
    ground: '#FCE8B8',
    darkGround: ['#4A2C12', '#8A5420'],
    click: {type: 'webView', to: '/advertisers/medovaya-gora'},
  },
  'chak-chak': {
    id: 'chak-chak',
    advertiser: 'ООО «Сладкая сова»',
    title: 'Всё к чаю',
    text: 'Торты «Сладкой совы»',
    emoji: '1f370',
    ground: '#F9D7DC',
    click: {type: 'deepLink', to: `${APP}retailer/12`},
  },
  'chetyre-lapy': {
    id: 'chetyre-lapy',
    advertiser: 'ООО «Хвост трубой»',
    title: 'Кот одобряет',
    text: 'Корм «Хвост трубой»',
    emoji: '1f431',
    ground: '#E3DBF6',
    click: {type: 'deepLink', to: `${APP}retailer/7`},
  },
  'kofe-obzharka': {
    id: 'kofe-obzharka',
    advertiser: 'ИП Громов К. Л.',
    title: 'Кофе по соседству',
    text: 'Обжарка «Третья чашка»',
    emoji: '2615',
    ground: '#E9DCCD',
    click: {type: 'external', to: '/advertisers/kofe-obzharka'},
  },
  'zima-200': {
    id: 'zima-200',
    advertiser: 'ООО «Телега»',
    title: '−200 ₽ на заказ',
    text: 'Код скопируется сам',
    emoji: '1f381',
    ground: '#D5EEF3',
    click: {type: 'promotionCode', to: 'ЗИМА200'},
  },
  'teplaya-lapa': {
    id: 'teplaya-lapa',
    advertiser: 'Фонд «Тёплая лапа»',
    title: 'Друг ждёт дома',
    text: 'Он пока в приюте',
    emoji: '1f415',
    ground: '#DCEBD9',
    click: {type: 'webView', to: '/advertisers/teplaya-lapa'},
    isSocial: true,
  },
  'zdorovy-den': {
    id: 'zdorovy-den',
    advertiser: 'ООО «Здоровый день»',
    title: 'Здоровье рядом',
    text: 'Анализы, очки и гимнастика',
    emoji: '1f9ea',
    ground: '#D5EEF3',
    click: {type: 'external', to: '/advertisers/zdorovy-den'},
  },
  ...pageAdverts,
} satisfies Record<string, Advert>;

export const findAdvert = (id: string): Advert | undefined =>
  Object.hasOwn(adverts, id) ? adverts[id as keyof typeof adverts] : findCampaign(id);

type AdPlacement = (adRequest: AdRequest) => readonly object[];

const banners =
  (...shown: readonly Advert[]): AdPlacement =>
  adRequest =>
    shown.map(advert => creativeOf(advert, adRequest));

const heroBanners =
  (...shown: readonly Advert[]): AdPlacement =>
  adRequest =>
    shown.map(advert => ({
      ...creativeOf(advert, adRequest, 'thing'),
      heroBannerSubtitle: advert.text,
      heroBannerGradientStart: advert.darkGround?.[0] ?? advert.ground,
      heroBannerGradientEnd: advert.darkGround?.[1] ?? '#F2F2F2',
      heroBannerIsDarkBackground: advert.darkGround !== undefined,
      heroBannerButtonText: 'Посмотреть',
    }));

const promoBlocks =
  (...shown: readonly Advert[]): AdPlacement =>
  adRequest =>
    shown.map(advert => ({
      ...creativeOf(advert, adRequest, 'thing'),
      promoBlockTitle: advert.title,
      promoBlockDescription: advert.text,
    }));

/** Ads by placement id, without the suffix that names the app's platform. */
const placements: Readonly<Record<string, AdPlacement>> = {
  'hero-banner': heroBanners(adverts['medovaya-gora']),
  'banners-main': banners(adverts['chetyre-lapy']),
  'banners-catalog-sublevel2': banners(adverts['kofe-obzharka']),
  'banners-your-promocodes': promoBlocks(adverts['zima-200']),
  'banners-restaurant-main': banners(adverts['chak-chak']),
  'banners-restaurants-list': banners(adverts['teplaya-lapa']),
  'banners-thank-you': banners(adverts['temnee-nochi']),
  ...pagePlacements,
  'onboarding-stories': adRequest => onboardingSlides(adverts['chak-chak'], adRequest),
};

/** Returns an ad for a restaurant's menu, where it looks like a dish and has other field names. */
export const menuAdvertOf = (adRequest: AdRequest): MenuBannerDTO => {
  const advert = creativeOf(adverts['medovaya-gora'], adRequest, 'dish');
  return {
    entityType: 'banner',
    id: advert.id,
    impId: advert.impId,
    titleText: advert.titleText,
    sourceImageUrl: advert.sourceImageURL,
    sourceImageUrlOrigin: advert.sourceImageURLOrigin,
    clickUrlType: advert.clickURLType,
    clickUrl: advert.clickURL,
    clickUrlWeb: advert.clickURLWEB,
    promotionTermsUrl: advert.promotionTermsURL,
    trackImpPaths: advert.trackImpPaths,
    trackClickPaths: advert.trackClickPaths,
    ordClientName: advert.ordClientName,
    ordCreativeMarker: advert.ordCreativeMarker,
    ordDescription: advert.ordDescription,
  };
};

/** Invalid ads for tests: one without a picture, and one of an unknown format. */
const invalidAds = (adRequest: AdRequest): readonly object[] => {
  const {sourceImageURL: _, ...withoutPicture} = creativeOf(adverts['chak-chak'], adRequest);
  return [withoutPicture, {id: 'of-tomorrow', hologram: true}];
};

/**
 * Returns the ads of a placement. The flag "ads_world" can be "none", "many" (several of each kind), "broken"
 * (invalid ads among valid ones) or missing.
 */
export const creativesAt = (placementId: string, adRequest: AdRequest, adsMode = ''): readonly object[] => {
  const place = placementId.replace(/\.\w+$/, '');
  if (adsMode === 'none') return [];
  // Ads between the rows of a category.
  if (place.endsWith('_catalog_listview'))
    return adsMode === 'many' ? pagePlacements['banners-brand-page']!(adRequest) : [];
  const hasProducts = place.startsWith('shelf-') || place.startsWith('bottom-sheet-');
  const defaultAds = hasProducts
    ? sponsoredShelfAt(place, adRequest, adsMode === 'many')
    : Object.hasOwn(placements, place)
      ? placements[place]!(adRequest)
      : [];
  if (adsMode === 'broken') return defaultAds.length > 0 ? [...invalidAds(adRequest), ...defaultAds] : [];
  if (adsMode !== 'many' || defaultAds.length === 0 || hasProducts || place === 'onboarding-stories')
    return defaultAds;
  const all = Object.values(adverts);
  if (place === 'hero-banner') return heroBanners(...all.slice(0, 3))(adRequest);
  return place === 'banners-your-promocodes' ? promoBlocks(...all)(adRequest) : banners(...all)(adRequest);
};
