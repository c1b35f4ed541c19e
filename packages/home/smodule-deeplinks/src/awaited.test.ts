import {none, provideEnv} from '@lmco/core-runtime';
import {makeNavigateEffect} from '@lmco/smodule-navigation';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import {expect, it} from 'vitest';
import {awaitedLinksHandler} from './awaited';

const wake = (path: string, isInitial = false) => {
  const data = {isInitial, deeplink: parseDeepLink(`lumeco://${path}`)!};
  return awaitedLinksHandler.wakeUp(provideEnv('root', undefined), {type: DEEPLINK_EVENT_TYPE, data});
};

it('leads to the main page from links whose feature isn’t there, and only from those', () => {
  const toMainPage = makeNavigateEffect({name: 'StoreScreen'});
  expect(wake('category')).toEqual(toMainPage);
  expect(wake('profile/bnpl')).toBe(none());
  expect(wake('of_another_app')).toBe(none());
});
