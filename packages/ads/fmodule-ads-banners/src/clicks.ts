import type {Effects, Env} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import {makeCopyToClipboardEffect} from '@lmco/effects-device';
import {publicAdsWebViewApi} from '@lmco/fmodule-ads-web-view';
import {makeOpenUrlInAppBrowserEffect} from '@lmco/smodule-browser';
import {publicPromoCodeApi} from '@lmco/smodule-promo-code';
import {publicRootApi} from '@lmco/smodule-root';
import {makeSnackbarShowEffect} from '@lmco/smodule-snackbar';
import {ECampaign, makeStartFeedbackEffect} from '@lmco/smodule-user-feedback';
import {EAdsBannerClickUrlType} from './codes';
import type {Creative} from './creatives';
import type {BannerEvent} from './events';
import {trackAdsBannerClickedEffect} from './events';
import {t} from './texts';
import {makeVendoTrackEffect} from './track';

export const makeCopyPromoCodeEffects = ({
  promoCode,
  couponCopiedSource,
}: {
  readonly promoCode: string;
  /** Where the customer found the code, for analytics. */
  readonly couponCopiedSource?: string | undefined;
}): Effects => [
  makeCopyToClipboardEffect(promoCode),
  // The code may have been used meanwhile, so it is checked.
  publicPromoCodeApi.copyPromoCodeWithValidate({
    promoCode,
    showSnackbar: false,
    analyticsParams: {source: couponCopiedSource},
  }),
  makeSnackbarShowEffect({text: t('promoCopied')}),
];

/** The fields of an ad that are needed when it is pressed. */
export type PressedCreative = Pick<Creative, 'id' | 'impId' | 'clickURL' | 'clickURLType' | 'titleText'> & {
  readonly trackClickPaths?: readonly string[];
  readonly vastURL?: string | null | undefined;
};

type Click = Pick<BannerEvent, 'source' | 'orderId' | 'categoryId' | 'placementPosition'> & {
  readonly banner: PressedCreative;
  /** Position in the carousel, from 0. */
  readonly index?: number | undefined;
  readonly env: Env;
  readonly couponCopiedSource?: string | undefined;
};

const HERO_SOURCE = 'ads_hero_banner';

type OpenTargetParams = {
  readonly creative: Pick<PressedCreative, 'clickURL' | 'clickURLType' | 'titleText'>;
  readonly env: Pick<Env, 'id'>;
  readonly couponCopiedSource?: string | undefined;
  /** Passed to the handler of the ad's link. */
  readonly extra?: Readonly<Record<string, unknown>> | undefined;
};

/** Opens the target of an ad, without tracking the press. */
export const makeOpenTargetEffects = ({
  creative,
  env,
  couponCopiedSource,
  extra,
}: OpenTargetParams): Effects => {
  const {clickURL: url, clickURLType, titleText: title} = creative;
  // Some ads have no link.
  if (!url) return none();
  switch (clickURLType) {
    case EAdsBannerClickUrlType.WEB_VIEW:
      return publicAdsWebViewApi.makeNavigateToWebViewEffect({key: env.id, url, title});
    case EAdsBannerClickUrlType.EXTERNAL:
      return makeOpenUrlInAppBrowserEffect({url});
    case EAdsBannerClickUrlType.DEEPLINK:
      return publicRootApi.openDeepLink({url, extra});
    case EAdsBannerClickUrlType.PROMOTION_CODE:
      return makeCopyPromoCodeEffects({promoCode: url, couponCopiedSource});
    default:
      return none();
  }
};

const trackAndOpenTarget = (event: BannerEvent, {banner, env, couponCopiedSource}: Click): Effects => {
  const {source, assetId, impressionId, bannerPosition, placementPosition} = event;
  const sourceIdentifier = {assetId, impressionId, bannerPosition, placementPosition};
  return makeOpenTargetEffects({
    creative: banner,
    env,
    couponCopiedSource,
    extra: {source, sourceIdentifier},
  });
};

/** Handles a press on an ad: tracks it for analytics and for the advertiser, and opens the target. */
export const makeAdsBannerClickedEffects = (click: Click): Effects => {
  const {banner, index, env, source, orderId, categoryId, placementPosition} = click;
  const event: BannerEvent = {
    assetId: banner.id,
    impressionId: banner.impId,
    bannerPosition: index === undefined ? undefined : index + 1,
    nextPageUrl: banner.clickURL,
    isVideo: Boolean(banner.vastURL),
    source,
    placementPosition,
    categoryId,
    orderId,
  };
  return [
    trackAdsBannerClickedEffect(event),
    banner.trackClickPaths ? makeVendoTrackEffect(banner.trackClickPaths, env) : none(),
    source === HERO_SOURCE ? makeStartFeedbackEffect({id: ECampaign.ADS_HERO_BANNERS_GG}) : none(),
    trackAndOpenTarget(event, click),
  ];
};
