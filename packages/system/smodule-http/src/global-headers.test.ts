import type {Env} from '@lmco/core-runtime';
import {regEnvFields} from '@lmco/core-runtime';
import {expect, it, vi} from 'vitest';
import {getImageHeaders, initGlobalHeaders} from './global-headers.native';

it('adds the User-Agent header to requests and image loads from our own hosts', async () => {
  regEnvFields({appSystemInfo: {userAgent: 'agent'} as Env['appSystemInfo']});
  const plain = vi.fn<(input: RequestInfo | URL, init?: RequestInit) => Promise<Response>>(
    async () => new Response(''),
  );
  vi.stubGlobal('fetch', plain);
  initGlobalHeaders({API_BASE: 'https://api.test', LINK_HOST: 'www.link.test'} as Env['config']);
  const agents = async (input: RequestInfo | URL, init?: RequestInit) => {
    await fetch(input, init);
    const [sentInput, sentInit] = plain.mock.lastCall!;
    const headers = sentInput instanceof Request ? sentInput.headers : new Headers(sentInit?.headers);
    return headers.get('User-Agent');
  };
  expect(await agents('https://api.test/x')).toBe('agent');
  expect(await agents(new URL('https://link.test/x'), {headers: {'User-Agent': 'own'}})).toBe('own');
  expect(await agents(new Request('https://api.test/x', {headers: {A: '1'}}))).toBe('agent');
  expect(await agents('https://api.test.other.test/x')).toBeNull();
  expect([getImageHeaders('https://api.test/1.png'), getImageHeaders('https://cdn.test/1.png')]).toEqual([
    {'User-Agent': 'agent'},
    undefined,
  ]);
});
