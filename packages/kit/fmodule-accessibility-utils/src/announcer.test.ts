import {AccessibilityInfo} from 'react-native';
import {expect, it, vi} from 'vitest';
import {announcer} from './announcer.native';

it.each([
  ['the usual time without a screen reader', false, 5000, 5000],
  ["the time in the phone's settings", false, 60_000, 60_000],
  ['more time with a screen reader', true, 5000, 30_000],
  ["the longer time in the phone's settings with a screen reader", true, 120_000, 120_000],
])('gives customers on phones %s', async (_, isReading, recommended, expected) => {
  vi.spyOn(AccessibilityInfo, 'isScreenReaderEnabled').mockResolvedValue(isReading);
  AccessibilityInfo.getRecommendedTimeoutMillis = () => Promise.resolve(recommended);
  expect(await announcer.getTimeToAct(5000)).toBe(expected);
});
