import {PixelRatio} from 'react-native';
import {expect, it, vi} from 'vitest';
import {getBlurredImageUrl, getSizedImageUrl, validateSource} from './source';

it.each([
  [{uri: 'https://img.test/a.png'}, true],
  [{uri: '/assets/a.svg', width: 8}, true],
  [{uri: 'http://img.test/a.png', width: 8}, false],
  [{uri: '//img.test/a.png', width: 8}, false],
  [{uri: 'a.png', width: 8}, false],
  [{uri: '', width: 8}, false],
])('%j keeps its URL: %s', (source, isKept) => {
  expect(validateSource(source)).toEqual(isKept ? source : {width: 8});
});

it('requests a blurred version by the size in the URL', () => {
  expect(getBlurredImageUrl('https://img.test/size-200x200/a/b.png')).toBe(
    'https://img.test/size-200x200-blur/a/b.png',
  );
  expect(getBlurredImageUrl('https://img.test/a/b.png')).toBe('https://img.test/a/b.png');
});

it.each([
  [1, 188, 'size-800/cover/a.webp', 'size-240/cover/a.webp'],
  [2, 188, 'size-800/cover/a.webp', 'size-360/cover/a.webp'],
  [3, 600, 'size-800/cover/a.webp', 'size-1200/cover/a.webp'],
  [2, 188, 'size-200x200/a.png', 'size-200x200/a.png'],
])(
  'on a screen with pixel ratio %d, requests the right size for %d points',
  (density, points, address, sized) => {
    vi.spyOn(PixelRatio, 'get').mockReturnValue(density);
    expect(getSizedImageUrl(`https://img.test/${address}`, points)).toBe(`https://img.test/${sized}`);
  },
);
