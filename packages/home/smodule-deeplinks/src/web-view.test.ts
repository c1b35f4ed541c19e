/*
 * Checks which links webViewHandler turns into an effect that opens a page. The handler reads its
 * allowed hosts from the app configuration, so configure() replaces that module with a small one
 * before a link is tried. isOpened() then calls the handler directly and looks only at whether it
 * returned an effect.
 */
import {defineModule, getSupervisor, next, none, provideEnv, regModuleDefinition} from '@lmco/core-runtime';
import {instanceModuleId, makeReadyState, moduleId} from '@lmco/smodule-app-config';
import {DEEPLINK_EVENT_TYPE, parseDeepLink} from '@lmco/smodule-root';
import {expect, it} from 'vitest';
import {webViewHandler} from './web-view';

const configure = (webviewWhiteList?: string[]) => {
  // The instance of the previous case goes first, so that the new one starts from its own list of
  // hosts.
  getSupervisor().dispose(instanceModuleId);
  regModuleDefinition(
    defineModule({
      id: moduleId,
      uniqId: 'smodule',
      init: () => next(makeReadyState({config: {webviewWhiteList}} as never)),
      update: (_msg, state) => next(state),
    }),
  );
  getSupervisor().spawn(moduleId);
};

const isOpened = (link: string): boolean => {
  const data = {isInitial: false, deeplink: parseDeepLink(link)!};
  const effects = webViewHandler.wakeUp(provideEnv('root', undefined), {type: DEEPLINK_EVENT_TYPE, data});
  // Compares by identity, which relies on none() returning the same value each time.
  return effects !== none();
};
/**
 * Encoding keeps a "?" or "&" of the page's address inside the url parameter.
 */
const linkTo = (url: string) => `lumeco://web_view?url=${encodeURIComponent(url)}`;

it.each([
  [linkTo('https://help.test/a?b=1'), true],
  ['marlivo://web_view?url=https://help.test', true],
  [linkTo('https://help.test.evil.test/'), false],
  [linkTo('https://evil.test\\@help.test/'), false],
  [linkTo('https://help.test@evil.test/'), false],
  [linkTo('intent://help.test/#Intent;end'), false],
  [linkTo('javascript://help.test/%0Aalert(1)'), false],
  ['other://web_view?url=https://help.test', false],
  ['lumeco://web_view', false],
  ['lumeco://landing?url=https://help.test', false],
])('%s opens a page: %s', (link, expected) => {
  configure(['help.test']);
  expect(isOpened(link)).toBe(expected);
});

it('opens nothing if no host is allowed', () => {
  configure();
  expect(isOpened(linkTo('https://help.test'))).toBe(false);
});
