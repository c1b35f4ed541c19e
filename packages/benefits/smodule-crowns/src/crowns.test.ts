import {untrack} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import {getFirstPage} from './first-page';
import type {CrownsMonth} from './server';
import {CrownsStatusModule} from './status-module';

it('keeps the last known crown after an error, and shows none to the next customer', () => {
  const module = new CrownsStatusModule();
  const read = () => untrack(module.state);
  expect(read()).toEqual({type: 'initial', data: {crownType: 'NONE'}});
  module.receiveStatus(makeAnswer({data: {crownType: 'GOLD'}}));
  expect(read()).toEqual({type: 'loaded', data: {crownType: 'GOLD'}});
  module.receiveStatus(makeErrorAnswer(500, {}));
  expect(read()).toMatchObject({type: 'error', data: {crownType: 'GOLD'}});
  module.authorizationChanged(false);
  expect(read().data.crownType).toBe('NONE');
});

it.each([
  [[true, true, false], 1],
  [[true], 0],
  [[false], 0],
  [[], 0],
])('opens the newest finished month of %j', (finished, page) => {
  const months = finished.map(each => ({finishedInfo: {finished: each}}) as CrownsMonth);
  expect(getFirstPage(months)).toBe(page);
});
