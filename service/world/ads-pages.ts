import type {Advert, AskedAds} from './ads-creative';
import {creativeOf} from './ads-creative';
import {makeBrandZone} from './ads-shelves';
import {filmPath} from './promotion-banners';
import {stores} from './stores';

// Ads that lead to a screen of the app, and a video ad.

const linkTo = (path: string) => `lumeco://${path}`;

/** Links of ads outside of a store name one that has the product. */
const inStore = (path: string, storeId = 101) => {
  const store = stores().find(({id}) => id === storeId);
  return linkTo(`${path}?store_id=${storeId}&retailer_id=${store?.retailerId ?? 1}`);
};

export const pageAdverts = {
  'medovy-lis': {
    id: 'medovy-lis',
    advertiser: 'ООО «Медовый лис»',
    title: 'Лис дарит скидки',
    text: 'Задания от «Медового лиса»',
    thing: '1f98a',
    ground: '#FBE3B5',
    click: {type: 'deepLink', to: inStore('brandpage/medovy-lis')},
  },
  'tihiy-samovar': {
    id: 'tihiy-samovar',
    advertiser: 'ООО «Тихий самовар»',
    title: 'К зимнему чаю',
    text: 'Подборка «Тихого самовара»',
    thing: '1fad6',
    ground: '#DCEBD9',
    click: {type: 'deepLink', to: inStore('product_selection/k-zimnemu-chayu')},
  },
  'cherny-chay': {
    id: 'cherny-chay',
    advertiser: 'ООО «Тихий самовар»',
    title: 'К зимнему чаю',
    text: 'Чёрный от «Тихого самовара»',
    thing: '1fad6',
    ground: '#DCEBD9',
    click: {type: 'deepLink', to: inStore('product_selection/k-zimnemu-chayu')},
  },
  'temnee-nochi': {
    id: 'temnee-nochi',
    advertiser: 'ООО «Конфетная тётя»',
    title: 'Темнее ночи',
    text: 'Шоколад «Конфетной тёти»',
    thing: '1f36b',
    ground: '#EBD9CF',
    click: {type: 'deepLink', to: inStore('brandpage/konfetnaya-tetya')},
  },
  'probnik-kofe': {
    id: 'probnik-kofe',
    advertiser: 'ИП Громов К. Л.',
    title: 'Пробник кофе даром',
    text: 'Ответьте на пару вопросов',
    thing: '2615',
    ground: '#E9DCCD',
    click: {type: 'deepLink', to: linkTo('ads_lead_poll/probnik-kofe')},
  },
} satisfies Record<string, Advert>;

/** Describes the video in VAST format, which ad players read. */
const describeFilm = (
  name: string,
  {id, title}: Advert,
  {service, tracker}: AskedAds,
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
              <MediaFile delivery="progressive" type="video/mp4" width="800" height="480"><![CDATA[${service}${filmPath(name)}]]></MediaFile>
            </MediaFiles>
          </Linear>
        </Creative>
      </Creatives>
    </InLine>
  </Ad>
</VAST>`;

const toDataUrl = (xml: string) =>
  `data:text/xml;base64,${encodeURIComponent(Buffer.from(xml).toString('base64'))}`;

/** A video ad. Its picture is shown until the video plays. */
const filmOf = (name: string, advert: Advert, asked: AskedAds): object => ({
  ...creativeOf(advert, asked),
  sourceImageURL: asked.service + filmPath(`${name}.webp`),
  size: '800x480',
  vastURL: toDataUrl(describeFilm(`${name}.mp4`, advert, asked)),
  perfVideoData: {videoText: advert.text},
});

const film: Advert = {
  ...pageAdverts['medovy-lis'],
  text: 'Всё к\u00a0зимнему чаю',
  click: {type: 'deepLink', to: linkTo('macro_promo/k-chayu')},
};

type Place = (asked: AskedAds) => readonly object[];

/** Inside a store, the ad links to the products of that store. */
const ofStore = (path: string, advert: Advert, {storeId}: AskedAds): Advert =>
  storeId ? {...advert, click: {type: 'deepLink', to: inStore(path, storeId)}} : advert;

const brandZone: Place = asked => {
  const [inZone, usual] = [pageAdverts['cherny-chay'], pageAdverts['tihiy-samovar']].map(advert =>
    ofStore('product_selection/k-zimnemu-chayu', advert, asked),
  ) as [Advert, Advert];
  return [makeBrandZone(inZone, asked) ?? creativeOf(usual, asked)];
};

export const pagePlaces: Readonly<Record<string, Place>> = {
  'banners-catalog-sublevel1': asked => [
    creativeOf(ofStore('brandpage/medovy-lis', pageAdverts['medovy-lis'], asked), asked),
  ],
  'banners-retailer-main': brandZone,
  'banners-order': asked => [creativeOf(pageAdverts['probnik-kofe'], asked)],
  // A brand's own page shows no ads of other brands.
  'banners-brand-page': asked =>
    (asked.brandPageId ?? 'medovy-lis') === 'medovy-lis' ? [filmOf('k-chayu', film, asked)] : [],
};
