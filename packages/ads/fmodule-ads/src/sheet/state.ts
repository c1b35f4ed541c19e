import type {InteractiveFlags} from '@lmco/fmodule-ads-interactive-banner';
import {convertCommon} from '../convert';
import type {AdsItem} from '../items';
import type {SheetCreative} from './server';

export type SheetContent = AdsItem & {
  readonly title: string;
  readonly description: string;
  /** Empty if the ad has no link. */
  readonly buttonText: string;
  /** A promo code behind a gesture, shown in place of the image. */
  readonly gift?: InteractiveFlags | undefined;
  readonly triggerIconURL?: string | undefined;
  readonly triggerAnimationURL?: string | undefined;
};

type Ready = {
  /** Key of the route that the bottom sheet belongs to. */
  readonly initialRoute: string | undefined;
  readonly page: string | undefined;
  readonly content: SheetContent;
  /** Instance of the shelf in the bottom sheet. `null` until it runs. */
  readonly adsShelfInstanceID: string | null;
  readonly triggerAnimationViewed: boolean;
  readonly isViewed: boolean;
};

export type Loading = Pick<Ready, 'initialRoute' | 'page'> & {
  /** When a bottom sheet of this placement was last shown. */
  readonly viewedAt?: number;
};

export type State =
  | {readonly type: 'LOADING_TIMESTAMP' | 'LOADING'; readonly data: Loading}
  | {readonly type: 'READY'; readonly data: Ready}
  /** There is nothing to show. */
  | {readonly type: 'CANCELLED'}
  | {readonly type: 'CLOSED'};
export type ReadyState = Extract<State, {readonly type: 'READY'}>;

const toGift = (creative: SheetCreative, source: string): InteractiveFlags | undefined => {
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

/** `source` is the name of the place in analytics. */
export const toSheetContent = (
  creative: SheetCreative,
  defaultButtonText: string,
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
    gift: toGift(creative, source),
    buttonText: clickURL ? shelfTag || defaultButtonText : '',
    triggerIconURL: creative.triggerIconURL || undefined,
    triggerAnimationURL: creative.triggerAnimationURL || undefined,
  };
};

/** Returns the data of the button that opens the bottom sheet again. */
export const getTriggerState = (state: State | undefined) => {
  if (state?.type !== 'READY') return undefined;
  const {content, triggerAnimationViewed} = state.data;
  const {triggerIconURL: imageUrl, triggerAnimationURL: animationUrl} = content;
  return {imageUrl, animationUrl, triggerAnimationViewed};
};
