import {provideEnv} from '@lmco/core-runtime';
import {makeWebViewMessageReceived} from '@lmco/fmodule-web-view';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import {expect, it} from 'vitest';
import {isSameOrigin, isWebPage} from './pages';
import {makeReadyState} from './state';
import {update} from './update';

const env = provideEnv('page', {url: 'https://honey.test', title: 'Мёд'});
const state = makeReadyState({...env.flags, withSearchButton: false});
const effectsOf = (text: string) => update(makeWebViewMessageReceived(text), state, env)[1];

it('opens only deeplinks of the app that the page sends', () => {
  const url = 'lumeco://retailer/1';
  expect(effectsOf(url)).toEqual([makeGoBackEffect(), publicRootApi.openDeepLink({url})]);
  const ignored = ['', '{"event":"seen"}', 'https://honey.test/2', 'bank://pay', 'javascript:alert(1)'];
  for (const text of ignored) expect(effectsOf(text), text).toEqual([]);
});

it('accepts messages of the page itself, not of frames from other sites', () => {
  const page = 'https://honey.test/landing?from=app';
  expect(isSameOrigin('https://honey.test', page)).toBe(true);
  expect(isSameOrigin('https://ads.test', page)).toBe(false);
  expect(isSameOrigin('null', page)).toBe(false);
  expect(
    ['https://a.b', 'http://a.b', 'file:///data', 'data:text/html,x', 'https:'].filter(isWebPage),
  ).toEqual(['https://a.b', 'http://a.b']);
});
