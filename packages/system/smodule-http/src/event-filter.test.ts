import type {MonitorEvent} from '@lmco/smodule-monitoring';
import {expect, it} from 'vitest';
import {filterEvent} from './event-filter';

it.each([
  ['Network request failed', 'Error', undefined],
  ['0 | in path: GET stores', 'NetworkError', undefined],
  ['0 | in path: GET goals', 'AbortError', undefined],
  ['FeatureToggles: no such flag', 'Error', undefined],
  ['404 | in path: GET stores/7', 'HttpError', 'warning'],
  ['Слот занят', 'BusinessError', 'warning'],
  ['500 | in path: GET products/40412', 'HttpError', 'error'],
  ['500 | in path: GET stores/422', 'HttpError', 'error'],
  ['x is not a function', 'TypeError', 'error'],
])('%s (%s) is reported as %s', (value, type, level) => {
  const event: MonitorEvent = {
    id: '1',
    time: 0,
    level: 'error',
    exception: {values: [{type, value}]},
    breadCrumbs: [],
  };
  expect(filterEvent(event)?.level).toBe(level);
});
