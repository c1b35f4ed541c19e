import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import {makeVendoTrackEffect} from './track';

const env = {
  accessToken: 'secret',
  config: {API_BASE: 'https://api.test'},
  appSystemInfo: {},
  state: {get: () => ({headers: {'show-ads': 'true'}})},
} as unknown as Env;

const sent = (entry: string) =>
  ([makeVendoTrackEffect([entry], env)].flat(9) as {data: {url: string; headers?: object}}[])[0]!.data;

it('sends the customer’s headers to our own ads server', () => {
  expect(sent('seen/7')).toMatchObject({
    url: 'https://api.test/vendo/seen/7',
    headers: {Authorization: 'Token token=secret', 'show-ads': 'true'},
  });
});

it.each(['https://counter.test/7', 'https://api.test.evil.test/7', 'http://api.test/7'])(
  'sends no headers to %s',
  url => {
    expect(sent(url)).toEqual({url});
  },
);
