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

it('marks an advertisement as the law wants it', () => {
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
])('reads the size %s', (size, ratio) => {
  expect(getAspectRatio(size)).toBe(ratio);
});

it('gives a row the first shape that can be read', () => {
  const creatives = ['large', '1x4000', '640x320'].map(size => makeCreative({size}));
  expect(makeContent('BANNERS_MAIN', creatives)).toMatchObject({aspectRatio: 2});
});

it('has colours where a creative names none', () => {
  expect(convertHeroBannerItem(makeCreative()).backgroundGradient).toEqual(['#70FFEE', '#F2F2F2']);
  const text = makeCreative({creativeFormat: 'TGO', textGraphicObjectTitle: 'Хлеб', size: '640x0'});
  expect(convertBannerItem(text)).toMatchObject({title: 'Хлеб', backgroundGradient: ['#ffffff', '#ffffff']});
});

it('loses the broken creatives alone, and takes new ways of pressing', () => {
  const {sourceImageURL: _, ...blind} = makeCreative({id: 'blind'});
  const answer = {content: {data: [blind, makeCreative({clickURLType: 'hologram'}), {id: 'new'}]}};
  const {shape} = adsAnswerSchema('Ads', AdsBannerDataSchema);
  expect(z.parse(shape, answer).content.data.map(({id}) => id)).toEqual(['bread']);
});

it('shows an advertisement whose product can’t be read without it', () => {
  const damaged = {...makeCreative(), offerData: {legacyOfferID: 7}};
  expect(z.parse(AdsBannerDataSchema, damaged).offerData).toBeUndefined();
});

it('wants the maker’s line of a promo block', () => {
  const block = {...makeCreative(), promoBlockTitle: 'Код', promoBlockDescription: ''};
  expect(z.safeParse(ModelsMobilePromoBlockResponseSchema, block).success).toBe(false);
  const described = {...block, ordDescription: '', ordDescriptionLink: ''};
  expect(z.safeParse(ModelsMobilePromoBlockResponseSchema, described).success).toBe(true);
});

it('shows one kind at a time, that of the first', () => {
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
])('knows its height before its pictures are there: %s %#', (type, content, height) => {
  const state = {type, data: {content, reservedHeight: 50}} as unknown as State;
  expect(getAdsComponentHeight(state)).toBe(height);
});

it('names its places for the ads service', () => {
  expect(getPlacementId({placementId: 'of-the-config'})).toBe('of-the-config');
  const [lists, pharmacy, given] = [
    getSiteId('BOTTOM_SHEET_RESTAURANTS_LIST'),
    getSiteId('BOTTOM_SHEET_PHARMACY'),
    getSiteId({placementId: 'x'}),
  ];
  expect(lists).not.toBe(pharmacy);
  expect(given).toBe(pharmacy);
});
