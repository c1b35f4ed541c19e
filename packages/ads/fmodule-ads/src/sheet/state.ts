import type {InteractiveFlags} from '@lmco/fmodule-ads-interactive-banner';
import {convertCommon} from '../convert';
import type {AdsItem} from '../items';
import type {SheetCreative} from './server';

export type SheetContent = AdsItem & {
  readonly title: string;
  readonly description: string;
  /** Empty where a press leads nowhere. */
  readonly buttonText: string;
  /** A promo code that a gesture brings out, in place of the picture. */
  readonly gift?: InteractiveFlags | undefined;
  readonly triggerIconURL?: string | undefined;
  readonly triggerAnimationURL?: string | undefined;
};

type Ready = {
  /** The key of the page to which the sheet belongs. */
  readonly initialRoute: string | undefined;
  readonly page: string | undefined;
  readonly content: SheetContent;
  /** Of the goods in it; null until they run. */
  readonly adsShelfInstanceID: string | null;
  readonly triggerAnimationViewed: boolean;
  readonly isViewed: boolean;
};

export type Loading = Pick<Ready, 'initialRoute' | 'page'> & {
  /** When the sheet of this place was seen last. */
  readonly viewedAt?: number;
};

export type State =
  | {readonly type: 'LOADING_TIMESTAMP' | 'LOADING'; readonly data: Loading}
  | {readonly type: 'READY'; readonly data: Ready}
  /** There is nothing to show. */
  | {readonly type: 'CANCELLED'}
  | {readonly type: 'CLOSED'};
export type ReadyState = Extract<State, {readonly type: 'READY'}>;

const readGift = (creative: SheetCreative, source: string): InteractiveFlags | undefined => {
  const {id, impId, promotionCode, promotionDescription, animationParams} = creative;
  const interactionType = animationParams?.interactionType;
  return interactionType && promotionCode
    ? {
        promocode: promotionCode,
        bannerDescription: promotionDescription,
        interactionType,
        analyticsParams: {assetId: id, impressionId: impId, source, rewardType: 'promocode'},
      }
    : undefined;
};

/** `source` is what analytics calls the place. */
export const toSheetContent = (
  creative: SheetCreative,
  usualButton: string,
  source: string,
): SheetContent => {
  const {shelfTitle, shelfText, shelfTag, shelfBanner, clickURL} = creative;
  const common = convertCommon(creative);
  return {
    ...common,
    image: {uri: shelfBanner?.sourceImageURL || creative.sourceImageURL},
    vastURL: shelfBanner?.vastURL ?? creative.vastURL,
    title: shelfTitle,
    description: shelfText,
    gift: readGift(creative, source),
    buttonText: clickURL ? shelfTag || usualButton : '',
    triggerIconURL: creative.triggerIconURL || undefined,
    triggerAnimationURL: creative.triggerAnimationURL || undefined,
  };
};

/** What opens the sheet again. */
export const getTriggerState = (state: State | undefined) => {
  if (state?.type !== 'READY') return undefined;
  const {content, triggerAnimationViewed} = state.data;
  const {triggerIconURL: imageUrl, triggerAnimationURL: animationUrl} = content;
  return {imageUrl, animationUrl, triggerAnimationViewed};
};
