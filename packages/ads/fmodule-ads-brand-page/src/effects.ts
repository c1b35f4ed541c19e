import type {Effects} from '@lmco/core-runtime';
import {publicAnalyticsApi} from '@lmco/smodule-analytics';
import {Paths, publicHttpApi} from '@lmco/smodule-http';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {BrandPageFlags} from './ids';
import {EBrandPageScreens} from './ids';
import {msgs} from './messages';
import {BrandPageResponseSchema} from './server';

/** `requestId` is the id of the module instance, which also gets the response. */
export const makeLoadAdsBrandPageEffect = (requestId: string, brandPageId: string): Effects =>
  publicHttpApi.get({
    path: Paths.AdsBrandPage({brandPageId}),
    schema: BrandPageResponseSchema,
    requestId,
    replacesPrevious: true,
    invoker: {moduleId: requestId, resultMsg: msgs.RECEIVE_BRAND_PAGE.type},
  });

/** Opens the page of a brand, also above the page of another brand. */
export const makeNavigateToBrandPageEffect = (flags: BrandPageFlags): Effects =>
  makeNavigateEffect({
    name: EBrandPageScreens.BRAND_PAGE,
    key: `brand-page-${flags.brandPageId}`,
    params: {flags},
  });

export const trackBrandPageViewedEffect = (eventData: Readonly<Record<string, unknown>>): Effects =>
  publicAnalyticsApi.trackEvent({eventName: 'Ads Brand Screen Viewed', eventData});
