import {expect, it} from 'vitest';
import {getGapValues} from './layout';
import {type ComponentShadow, getComponentShadow} from './shadows';

const resizeTo = (width: number) => {
  Object.defineProperty(document.documentElement, 'clientWidth', {value: width, configurable: true});
  window.dispatchEvent(new Event('resize'));
};

it.each([
  [392, ['x16', 'x7', 'x7']],
  [393, ['x24', 'x16', 'x10']],
  // In a desktop window, the app is a frame as wide as a large phone.
  [1280, ['x24', 'x16', 'x10']],
])('computes the gaps between widget tiles in a window with width %i', (width, gaps) => {
  resizeTo(width);
  expect([getGapValues(true, false), getGapValues(false, true), getGapValues(false, false)]).toEqual(gaps);
});

it('uses a soft shadow of medium size for unknown values', () => {
  const unknown = {style: 'dim', size: 'xl'} as unknown as ComponentShadow;
  expect(getComponentShadow(unknown)).toBe(getComponentShadow({style: 'soft', size: 'm'}));
  expect(getComponentShadow({style: 'hard', size: 'm'})).not.toEqual(getComponentShadow(unknown));
});
