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
  // A desktop window: the app stands in a frame as wide as a large phone.
  [1280, ['x24', 'x16', 'x10']],
])('spreads widget tiles in a window %i wide', (width, gaps) => {
  resizeTo(width);
  expect([getGapValues(true, false), getGapValues(false, true), getGapValues(false, false)]).toEqual(gaps);
});

it('takes an unknown shadow for a soft one of medium size', () => {
  const unknown = {style: 'dim', size: 'xl'} as unknown as ComponentShadow;
  expect(getComponentShadow(unknown)).toBe(getComponentShadow({style: 'soft', size: 'm'}));
  expect(getComponentShadow({style: 'hard', size: 'm'})).not.toEqual(getComponentShadow(unknown));
});
