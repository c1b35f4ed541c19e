/*
 * Turns fixed adverts into creatives for banner placements, looked up by placement name. Each
 * placement is a function of the ad request, so links and pictures follow the current store and
 * service address. Inside a store, an advert's link is replaced by one into that store before the
 * creative is made. The brand zone prefers a large banner with a product and falls back to a plain
 * one, and the brand page gets a video ad whose VAST description travels inside the creative.
 */
import type {AdRequest, Advert} from './ads-creative';
import {creativeOf} from './ads-creative';
import {makeBrandZone} from './ads-shelves';
import {videoPath} from './promotion-banners';
import {stores} from './stores';

// Ads that lead to a screen of the app, and a video ad.

const linkTo = (path: string) => `lumeco://${path}`;

/** Links of ads outside of a store name one that has the product. */
const linkIntoStore = (path: string, storeId = 101) => {
  // An unknown store doesn't fail: the link keeps its id and names retailer 1.
  const store = stores().find(({id}) => id === storeId);
  return linkTo(`${path}?store_id=${storeId}&retailer_id=${store?.retailerId ?? 1}`);
};

/**
 * The links are built while the module loads, so they name store 101 until a placement replaces
 * them. Both tea adverts lead to the same selection: one is for the large banner with a product,
 * the other for the plain banner.
 */
export const pageAdverts = {
  'medovy-lis': {
    id: 'medovy-lis',
    advertiser: 'ООО «Медовый лис»',
    title: 'Лис дарит скидки',
    text: 'Задания от «Медового лиса»',
    emoji: '1f98a',
    ground: '#FBE3B5',
    click: {type: 'deepLink', to: linkIntoStore('brandpage/medovy-lis')},
  },
  'tihiy-samovar': {
    id: 'tihiy-samovar',
    advertiser: 'ООО «Тихий самовар»',
    title: 'К зимнему чаю',
    text: 'Подборка «Тихого самовара»',
    emoji: '1fad6',
    ground: '#DCEBD9',
    click: {type: 'deepLink', to: linkIntoStore('product_selection/k-zimnemu-chayu')},
  },
  'cherny-chay': {
    id: 'cherny-chay',
    advertiser: 'ООО «Тихий самовар»',
    title: 'К зимнему чаю',
    text: 'Чёрный от «Тихого самовара»',
    emoji: '1fad6',
    ground: '#DCEBD9',
    click: {type: 'deepLink', to: linkIntoStore('product_selection/k-zimnemu-chayu')},
  },
  'temnee-nochi': {
    id: 'temnee-nochi',
    advertiser: 'ООО «Конфетная тётя»',
    title: 'Темнее ночи',
    text: 'Шоколад «Конфетной тёти»',
    emoji: '1f36b',
    ground: '#EBD9CF',
    click: {type: 'deepLink', to: linkIntoStore('brandpage/konfetnaya-tetya')},
  },
  'probnik-kofe': {
    id: 'probnik-kofe',
    advertiser: 'ИП Громов К. Л.',
    title: 'Пробник кофе даром',
    text: 'Ответьте на пару вопросов',
    emoji: '2615',
    ground: '#E9DCCD',
    click: {type: 'deepLink', to: linkTo('ads_lead_poll/probnik-kofe')},
  },
} satisfies Record<string, Advert>;

/** Describes the video in VAST format, which ad players read. */
const describeVideo = (
  name: string,
  {id, title}: Advert,
  {service, tracker}: AdRequest,
) => `<?xml version="1.0" encoding="UTF-8"?>
<VAST version="4.0">
  <Ad id="${id}">
    <InLine>
      <AdSystem>Торвен</AdSystem>
      <AdTitle>${title}</AdTitle>
      <Impression><![CDATA[${tracker}/ad_tracker/film/${id}/impression]]></Impression>
      <Creatives>
        <Creative id="${id}">
          <Linear>
            <Duration>00:00:06</Duration>
            <TrackingEvents>
              ${['start', 'midpoint', 'complete']
                .map(
                  event =>
                    `<Tracking event="${event}"><![CDATA[${tracker}/ad_tracker/film/${id}/${event}]]></Tracking>`,
                )
                .join('\n              ')}
            </TrackingEvents>
            <MediaFiles>
              <MediaFile delivery="progressive" type="video/mp4" width="800" height="480"><![CDATA[${service}${videoPath(name)}]]></MediaFile>
            </MediaFiles>
          </Linear>
        </Creative>
      </Creatives>
    </InLine>
  </Ad>
</VAST>`;

/**
 * Base64 may contain +, / and =, which have a meaning of their own in URLs, so they are escaped.
 * Buffer reads the text as UTF-8, which matches the XML header and keeps the Cyrillic title
 * intact.
 */
const toDataUrl = (xml: string) =>
  `data:text/xml;base64,${encodeURIComponent(Buffer.from(xml).toString('base64'))}`;

/** A video ad. Its picture is shown until the video plays. */
const videoAdOf = (name: string, advert: Advert, adRequest: AdRequest): object => ({
  ...creativeOf(advert, adRequest),
  sourceImageURL: adRequest.service + videoPath(`${name}.webp`),
  size: '800x480',
  vastURL: toDataUrl(describeVideo(`${name}.mp4`, advert, adRequest)),
  perfVideoData: {videoText: advert.text},
});

/**
 * Keeps the id of the still advert, so presses and views of both are counted under the same
 * tracking paths. Only the text and the link differ.
 */
const videoAdvert: Advert = {
  ...pageAdverts['medovy-lis'],
  text: 'Всё к\u00a0зимнему чаю',
  click: {type: 'deepLink', to: linkTo('macro_promo/k-chayu')},
};

/**
 * Returns a list because a placement may have no ad, and an empty list says so.
 */
type AdPlacement = (adRequest: AdRequest) => readonly object[];

/** Inside a store, the ad links to the products of that store. */
const withStoreLink = (path: string, advert: Advert, {storeId}: AdRequest): Advert =>
  storeId ? {...advert, click: {type: 'deepLink', to: linkIntoStore(path, storeId)}} : advert;

const brandZone: AdPlacement = adRequest => {
  // The cast is needed because map returns an array of unknown length. Two adverts go in, so two
  // come out, in the same order.
  const [zoneAdvert, defaultAdvert] = [pageAdverts['cherny-chay'], pageAdverts['tihiy-samovar']].map(advert =>
    withStoreLink('product_selection/k-zimnemu-chayu', advert, adRequest),
  ) as [Advert, Advert];
  // There is no large banner without a store, or when the store has none of the advertised tea
  // that everyone can buy. The plain banner then fills the placement, so it is never empty.
  return [makeBrandZone(zoneAdvert, adRequest) ?? creativeOf(defaultAdvert, adRequest)];
};

/**
 * The keys are the placement names that a request uses. In the brand page entry, a request without
 * a brand id counts as one for «Медовый лис» and gets the video.
 */
export const pagePlacements: Readonly<Record<string, AdPlacement>> = {
  'banners-catalog-sublevel1': adRequest => [
    creativeOf(withStoreLink('brandpage/medovy-lis', pageAdverts['medovy-lis'], adRequest), adRequest),
  ],
  'banners-retailer-main': brandZone,
  'banners-order': adRequest => [creativeOf(pageAdverts['probnik-kofe'], adRequest)],
  // A brand's own page shows no ads of other brands.
  'banners-brand-page': adRequest =>
    (adRequest.brandPageId ?? 'medovy-lis') === 'medovy-lis'
      ? [videoAdOf('k-chayu', videoAdvert, adRequest)]
      : [],
};
