import type {AdsBannerData} from '../../packages/ads/fmodule-ads-banners/src/creatives';
import type {Banner} from '../banner-maker';
import {picturePath} from './pictures';
import type {Shelves} from './shelves';

export interface AdRequest {
  /** Base URL of the local service. */
  service: string;
  /** Base URL of the server where the advertiser counts views and presses. */
  tracker: string;
  now: number;
  shelves: Shelves;
  storeId?: number;
  categoryId?: number;
  /** The advertiser whose brand page contains the ad. */
  brandPageId?: string;
  query?: string;
}

/** The local service under another host name, so that the app treats it as a third party. */
export const trackerOf = (service: string): string => service.replace('//127.0.0.1', '//localhost');

/** An ad of a small company in the town. */
export interface Advert {
  id: string;
  /** The legal name of the advertiser, which the law requires. */
  advertiser: string;
  title: string;
  text: string;
  /** Code point of the emoji, as in `1f950`. */
  emoji: string;
  ground: string;
  /** Gradient from left to right, where the app itself writes the text in a light colour. */
  darkGround?: readonly [string, string];
  click: {type: 'deepLink' | 'webView' | 'external' | 'promotionCode'; to: string};
  age?: string;
  /** A public service announcement. */
  isSocial?: true;
}

const PATH = '/ad_pictures';
export const AD_PICTURE_ROUTE = `${PATH}/:shape/:id.webp`;

/** Width and height in points. These pictures contain the text of the ad. */
export const adSizes = {
  banner: {width: 351, height: 110},
  /** As wide as on the narrowest phones. Wider ones crop a little at the top and bottom. */
  big: {width: 312, height: 194},
  /** Shown in the place of a dish. */
  dish: {width: 183, height: 283},
} as const;
export type Shape = keyof typeof adSizes;

const adPicturePath = (shape: Shape, id: string) => `${PATH}/${shape}/${id}.webp`;

/** The emoji alone, for ads whose text the app writes. */
const emojiPathOf = (emoji: string) => picturePath({codes: [emoji], ground: 'clear'}, 'bare', 480);

export const drawingOf = ({title, text, emoji, ground}: Advert, shape: Shape): Banner => ({
  title,
  text,
  emoji,
  ground,
  ...adSizes[shape],
  titleSize: shape === 'big' ? 24 : 18,
  emojiHeight: {banner: 0.88, big: 0.62, dish: 0.54}[shape],
  isTextAtTop: shape !== 'banner',
  // The price is at the bottom left.
  ...(shape === 'big' && {margins: {left: 18, top: 32}}),
  radius: 0,
});

/** Returns the fields that all kinds of ads have. */
export const creativeOf = (
  {id, advertiser, title, text, emoji, ground, click, age, isSocial}: Advert,
  {service, tracker}: AdRequest,
  shape: Shape | 'thing' = 'banner',
) => {
  const {width, height} = shape === 'thing' ? {width: 160, height: 160} : adSizes[shape];
  const image = service + (shape === 'thing' ? emojiPathOf(emoji) : adPicturePath(shape, id));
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
