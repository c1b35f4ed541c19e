import {expect, it} from 'vitest';
import {getDeviceMetrics, setInsets} from './readings';
import {createStyleSheet} from './style-sheet';

const sheet = createStyleSheet(({paddings, components}, runtime) => ({
  box: {
    ...components.row,
    paddingBottom: runtime.insets.bottom + paddings.x8,
    variants: {
      size: {s: {height: 32}, m: {height: 48}, l: {height: 56}, default: {height: 48}},
      isPressed: {true: {borderWidth: 1}, false: {borderWidth: 0}},
      radius: {4: {borderRadius: 4}, 100: {borderRadius: 100, height: 20}},
    },
  },
  label: {color: 'red', variants: {size: {s: {fontSize: 13}}}},
  bar: (height: number) => ({height}),
}));
const resolve = (selection?: Parameters<typeof sheet.resolve>[1]) =>
  sheet.resolve(getDeviceMetrics(), selection);

it.each([
  [{}, {height: 48}],
  [
    {size: 'l', isPressed: true},
    {height: 56, borderWidth: 1},
  ],
  [
    {size: 's', isPressed: false},
    {height: 32, borderWidth: 0},
  ],
  [
    {size: 's', radius: 100},
    {height: 20, borderRadius: 100},
  ],
] satisfies [Parameters<typeof resolve>[0], object][])('resolves the variants %j', (selection, expected) => {
  expect(resolve(selection).styles.box).toEqual({flexDirection: 'row', paddingBottom: 16, ...expected});
});

it('returns the same objects until the selection or the device changes', () => {
  const small = resolve({size: 's'});
  expect(resolve({size: 's', isPressed: undefined})).toBe(small);
  expect(resolve({size: 'm'})).not.toBe(small);

  setInsets({top: 0, bottom: 0, left: 0, right: 0});
  expect(resolve({size: 's'})).toBe(small);
  setInsets({top: 0, bottom: 34, left: 0, right: 0});
  expect(resolve({size: 's'}).styles.box).toMatchObject({paddingBottom: 50});
});

it('ignores a value without a matching variant', () => {
  // @ts-expect-error
  expect(resolve({size: 'xl'})).toBe(resolve({}));
});
