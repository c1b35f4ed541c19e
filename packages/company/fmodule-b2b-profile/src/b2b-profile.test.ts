import type {StateProvider} from '@lmco/core-runtime';
import {createSignal, genModuleId} from '@lmco/core-runtime';
import {instanceModuleId as configId} from '@lmco/smodule-app-config';

import {expect, it} from 'vitest';
import {getB2bProfileStateProps, makeInitialState} from './state';
import type {StepName} from './tour/steps';
import {findNextStep} from './tour/steps';

const bannersWith = (exchange: unknown) => {
  const states: Readonly<Record<string, unknown>> = {
    [configId]: {
      type: 'Ready',
      data: {config: {mobileExtend: {b2BProfileBanners: ['NEW', 'EDM_CONNECT']}}},
    },
    [genModuleId('b2b-company-edm', 'smodule')]: exchange,
  };
  const provider = {
    getStateForId: (id: string) => (id in states ? createSignal(states[id]) : undefined),
  } as unknown as StateProvider;
  return getB2bProfileStateProps(makeInitialState(true), provider).banners;
};

const exchange = (...branches: readonly boolean[]) => ({
  data: {branches: branches.map(connected => ({kpp: '1', connected}))},
});

it.each([
  ['the branches haven’t loaded', undefined, []],
  ['no branch is connected', exchange(false, false), ['EDM_CONNECT']],
  ['one branch is connected', exchange(false, true), []],
])('offers document exchange only if no branch is connected: %s', (_, state, banners) => {
  expect(bannersWith(state)).toEqual(banners);
});

it('skips the steps of the tour whose part of the profile is missing', () => {
  const walk = (...drawn: readonly StepName[]) => {
    const seen: StepName[] = [];
    const isDrawn = (step: StepName) => drawn.includes(step);
    for (let step = findNextStep(null, isDrawn); step; step = findNextStep(step, isDrawn)) seen.push(step);
    return seen;
  };
  expect(walk('DOCUMENTS', 'INITIAL', 'PERSONAL_MANAGER')).toEqual([
    'INITIAL',
    'DOCUMENTS',
    'PERSONAL_MANAGER',
  ]);
  expect(walk()).toEqual([]);
});
