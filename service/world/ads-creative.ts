import type {AdsBannerData} from '../../packages/ads/fmodule-ads-banners/src/creatives';
import type {Banner} from '../banner-maker';
import {picturePath} from './pictures';
import type {Shelves} from './shelves';

export interface AskedAds {
  /** Where this service answers. */
  service: string;
  /** Where an advertiser counts who sees and presses: a host of others. */
  tracker: string;
  now: number;
  shelves: Shelves;
  storeId?: number;
  categoryId?: number;
  /** The advertiser on whose page the place is. */
  brandPageId?: string;
  query?: string;
}

/** The same machine by another name: for the app a host of others. */
export const trackerOf = (service: string): string => service.replace('//127.0.0.1', '//localhost');

/** An advertisement of a small shop or maker of this town. */
export interface Advert {
  id: string;
  /** Who pays for it, as the law wants it named. */
  advertiser: string;
  title: string;
  text: string;
  /** Code point, as in `1f950`. */
  thing: string;
  ground: string;
  /** From left to right, where the app writes the words: light ones. */
  darkGround?: readonly [string, string];
  click: {type: 'deepLink' | 'webView' | 'external' | 'promotionCode'; to: string};
  age?: string;
  /** Nobody sells anything by it. */
  isSocial?: true;
}

const PATH = '/ad_pictures';
export const AD_PICTURE_ROUTE = `${PATH}/:shape/:id.webp`;

/** Width and height in points. The words are part of these pictures. */
export const shapes = {
  banner: {width: 351, height: 110},
  /** As wide as its place on the narrowest phones: wider ones cut off a little above and below. */
  big: {width: 312, height: 194},
  /** In the place of a dish. */
  dish: {width: 183, height: 283},
} as const;
export type Shape = keyof typeof shapes;

const pictureAt = (shape: Shape, id: string) => `${PATH}/${shape}/${id}.webp`;

/** Only the thing itself, for advertisements whose words the app writes. */
const thingAt = (thing: string) => picturePath({codes: [thing], ground: 'clear'}, 'bare', 480);

export const drawingOf = ({title, text, thing, ground}: Advert, shape: Shape): Banner => ({
  title,
  text,
  thing,
  ground,
  ...shapes[shape],
  titleSize: shape === 'big' ? 24 : 18,
  thingSize: {banner: 0.88, big: 0.62, dish: 0.54}[shape],
  isTop: shape !== 'banner',
  // The price lies at the lower left.
  ...(shape === 'big' && {margins: {left: 18, top: 32}}),
  radius: 0,
});

/** What every creative has, whatever its kind. */
export const creativeOf = (
  {id, advertiser, title, text, thing, ground, click, age, isSocial}: Advert,
  {service, tracker}: AskedAds,
  shape: Shape | 'thing' = 'banner',
) => {
  const {width, height} = shape === 'thing' ? {width: 160, height: 160} : shapes[shape];
  const image = service + (shape === 'thing' ? thingAt(thing) : pictureAt(shape, id));
  return {
    id,
    creativeFormat: 'Native',
    sourceImageURL: image,
    clickURL: click.to.startsWith('/') ? service + click.to : click.to,
    clickURLWEB: `${service}/advertisers/${id}`,
    clickURLType: click.type,
    trackClickURLs: [],
    trackImpURLs: [],
    trackClickPaths: [`track/click/${id}`, `${tracker}/ad_tracker/click/${id}`],
    trackImpPaths: [`track/seen/${id}`, `${tracker}/ad_tracker/seen/${id}`],
    size: `${width * 3}x${height * 3}`,
    backgroundColor: ground,
    fontColor: '#24282B',
    titleText: title,
    bodyText: text,
    promotionDescription: '',
    promotionTermsURL: '',
    promotionCode: click.type === 'promotionCode' ? click.to : '',
    productCatalogPosition: 0,
    impId: `seen-${id}`,
    ordClientName: advertiser,
    ordCreativeMarker: `2Vt${id.replaceAll('-', '')}`,
    ordDescription: `${advertiser}, Казань`,
    ordDescriptionLink: null,
    ordSocial: isSocial ?? false,
    sourceImageURLOrigin: image,
    sourceImageURLs: [],
    creativeAttribute: '',
    ageRestriction: age ?? null,
    offerData: null,
  } satisfies AdsBannerData;
};
