import * as z from '@lmco/core-schema';
import {StyleRuntime} from '@lmco/core-theme';
import {AdsBannerDataSchema, ModelsMobilePromoBlockResponseSchema} from '@lmco/fmodule-ads-banners';
import {adsAnswerSchema, getPlacementId, getSiteId} from '@lmco/smodule-ads-root';
import {beforeEach, expect, it, vi} from 'vitest';
import {makeContent} from './content';
import {convertBannerItem, convertHeroBannerItem, getAspectRatio, getOrdInfo} from './convert';
import {makeCreative} from './example';
import {getAdsComponentHeight} from './height';
import type {Content, State} from './state';

it('chooses the ad label that the law requires', () => {
  const variant = (changes: Parameters<typeof makeCreative>[0]) =>
    getOrdInfo(makeCreative(changes)).markerVariant;
  expect([
    variant({}),
    variant({creativeAttribute: 'SENSITIVE'}),
    variant({creativeAttribute: 'Sensitive', ordSocial: true}),
  ]).toEqual(['normal', 'sensitive', 'social']);
});

it.each([
  ['640x320', 2],
  ['1053x330', 3.19],
  ['640x0', undefined],
  ['large', undefined],
])('reads the aspect ratio of %s', (size, ratio) => {
  expect(getAspectRatio(size)).toBe(ratio);
});

it('uses the first valid aspect ratio for all banners', () => {
  const creatives = ['large', '1x4000', '640x320'].map(size => makeCreative({size}));
  expect(makeContent('BANNERS_MAIN', creatives)).toMatchObject({aspectRatio: 2});
});

it('uses default colours if a creative has none', () => {
  expect(convertHeroBannerItem(makeCreative()).backgroundGradient).toEqual(['#70FFEE', '#F2F2F2']);
  const text = makeCreative({creativeFormat: 'TGO', textGraphicObjectTitle: 'Хлеб', size: '640x0'});
  expect(convertBannerItem(text)).toMatchObject({title: 'Хлеб', backgroundGradient: ['#ffffff', '#ffffff']});
});

it('skips only the invalid creatives, and accepts unknown click types', () => {
  const {sourceImageURL: _, ...blind} = makeCreative({id: 'blind'});
  const answer = {content: {data: [blind, makeCreative({clickURLType: 'hologram'}), {id: 'new'}]}};
  const {shape} = adsAnswerSchema('Ads', AdsBannerDataSchema);
  expect(z.parse(shape, answer).content.data.map(({id}) => id)).toEqual(['bread']);
});

it('shows an ad without its product if the product is invalid', () => {
  const damaged = {...makeCreative(), offerData: {legacyOfferID: 7}};
  expect(z.parse(AdsBannerDataSchema, damaged).offerData).toBeUndefined();
});

it('requires the advertiser’s description in a promo block', () => {
  const block = {...makeCreative(), promoBlockTitle: 'Код', promoBlockDescription: ''};
  expect(z.safeParse(ModelsMobilePromoBlockResponseSchema, block).success).toBe(false);
  const described = {...block, ordDescription: '', ordDescriptionLink: ''};
  expect(z.safeParse(ModelsMobilePromoBlockResponseSchema, described).success).toBe(true);
});

it('shows only ads of the same kind as the first one', () => {
  const creatives = [
    makeCreative({id: 'a', promoBlockTitle: 'Код'}),
    makeCreative({id: 'b'}),
    makeCreative({id: 'c', promoBlockTitle: 'Ещё код'}),
  ];
  expect(makeContent('BANNERS_ORDER', creatives)).toMatchObject({
    contentType: 'promo-block',
    items: [{id: 'a'}, {id: 'c'}],
  });
  expect(makeContent('HERO_BANNER', creatives)?.contentType).toBe('hero-banner');
  expect(makeContent('BANNERS_ORDER', [])).toBeUndefined();
});

beforeEach(() => {
  vi.spyOn(StyleRuntime, 'screen', 'get').mockReturnValue({width: 375, height: 800});
});

const [video] = [makeCreative({vastURL: 'data:'})].map(creative => makeContent('BANNERS_MAIN', [creative])!);
const withVideo = (changes: object) =>
  ({contentType: 'video', items: [{...video!.items[0], ...changes}]}) as unknown as Content;
const banners = (aspectRatio?: number) => ({contentType: 'banners', items: [], aspectRatio}) as Content;

it.each([
  ['READY', banners(3.2), 109.6875],
  ['REFRESHING', banners(3.2), 109.6875],
  ['READY', banners(), 0],
  ['READY', withVideo({aspectRatio: undefined}), 194],
  ['READY', withVideo({aspectRatio: undefined, perfVideoData: {videoText: 'Смотрите'}}), 242],
  ['READY', withVideo({aspectRatio: 16 / 9}), 192.9375],
  ['EMPTY', undefined, 0],
  ['FAILURE', undefined, 0],
])('knows its height before its images load: %s %#', (type, content, height) => {
  const state = {type, data: {content, reservedHeight: 50}} as unknown as State;
  expect(getAdsComponentHeight(state)).toBe(height);
});

it('returns the ids of placements for the ads server', () => {
  expect(getPlacementId({placementId: 'of-the-config'})).toBe('of-the-config');
  const [lists, pharmacy, given] = [
    getSiteId('BOTTOM_SHEET_RESTAURANTS_LIST'),
    getSiteId('BOTTOM_SHEET_PHARMACY'),
    getSiteId({placementId: 'x'}),
  ];
  expect(lists).not.toBe(pharmacy);
  expect(given).toBe(pharmacy);
});
