import type {Env} from '@lmco/core-runtime';
import {none, pair, stringifyJSON} from '@lmco/core-runtime';
import {makeSetItemEffect} from '@lmco/core-storage';
import {makeAnswer, makeErrorAnswer, Paths, publicHttpApi} from '@lmco/smodule-http';
import {describe, expect, it} from 'vitest';
import {cachePreloaderPublicApi, makeLoadShelves} from '../index';
import {msgs} from './messages';
import type {State} from './state';
import {itemKey, ttl} from './state';
import {update} from './update';

const env = {id: 'shelves', state: {get: () => undefined}} as unknown as Env;
const shelves = {lat: 55.75, lon: 37.62};
const heroBanner = {path: {path: 'banners?place=main', template: 'banners'}};

describe('the preloader', () => {
  it('stores the last requests of the main screen, and writes only changes', () => {
    const [first, saved] = update(msgs.updateShelvesRequestParams(shelves), {}, env);
    expect(saved).toEqual(makeSetItemEffect({key: itemKey, item: stringifyJSON({shelves})}));
    const [second, effects] = update(msgs.updateShelvesRequestParams({...shelves}), first, env);
    expect([second, effects]).toEqual([first, []]);
  });

  it('sends the same requests at the next start, the shelves first, and keeps newer ones of the screen', () => {
    const item = stringifyJSON({shelves, heroBanner} satisfies State);
    const newer = {shelves: {lat: 59.94, lon: 30.31}};
    const [state, first] = update(msgs.storageResult({item, key: itemKey}), newer, env);
    expect(state).toEqual({...newer, heroBanner});
    const queryOptions = {useCache: true, ttl};
    const invoker = {moduleId: env.id, resultMsg: msgs.shelvesLoaded.type};
    expect(first).toEqual(publicHttpApi.get({path: Paths.shelves(shelves), queryOptions, invoker}));
    const [, rest] = update(msgs.shelvesLoaded(makeAnswer({})), state, env);
    expect([rest].flat(2)).toEqual([publicHttpApi.get({...heroBanner, isLowPriority: true, queryOptions})]);
    expect(update(msgs.shelvesLoaded(makeErrorAnswer(0)), state, env)[1]).toEqual(none());
  });

  it.each([null, '{broken', '{"shelves":{"lat":"x"}}'])('requests nothing after %j', item => {
    expect(update(msgs.storageResult({item, key: itemKey}), {}, env)).toEqual(pair({}, []));
  });
});

it('loads the shelves, and replaces a load that is still running', () => {
  const load = {env, requestId: 'new', shippingAddress: {...shelves, city: 'Москва'}};
  const effects = makeLoadShelves(load);
  expect(effects).toHaveLength(2);
  expect(effects[0]).toEqual(cachePreloaderPublicApi.updateShelvesRequestParams(shelves));
  expect(effects[1]).toMatchObject({
    data: {
      msg: {
        data: {headers: {screenName: 'navigation has not initialed yet'}, queryOptions: {useCache: true}},
      },
    },
  });
  expect(makeLoadShelves({...load, previousRequestId: 'old'})).toEqual([
    publicHttpApi.abort('old'),
    ...effects,
  ]);
});
