import {expect, it} from 'vitest';
import {getBlurredImageUrl, validateSource} from './source';

it.each([
  [{uri: 'https://img.test/a.png'}, true],
  [{uri: '/assets/a.svg', width: 8}, true],
  [{uri: 'http://img.test/a.png', width: 8}, false],
  [{uri: '//img.test/a.png', width: 8}, false],
  [{uri: 'a.png', width: 8}, false],
  [{uri: '', width: 8}, false],
])('%j keeps its address: %s', (source, isKept) => {
  expect(validateSource(source)).toEqual(isKept ? source : {width: 8});
});

it('asks for a blurred rendition by the size in the address', () => {
  expect(getBlurredImageUrl('https://img.test/size-200x200/a/b.png')).toBe(
    'https://img.test/size-200x200-blur/a/b.png',
  );
  expect(getBlurredImageUrl('https://img.test/a/b.png')).toBe('https://img.test/a/b.png');
});
