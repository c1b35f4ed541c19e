import {runMessagesWith} from '@lmco/core-runtime/testing';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {makeGoBackEffect} from '@lmco/smodule-navigation';
import {expect, it} from 'vitest';
import {preparePhoneNumberToCall} from './call/phone';
import {makeWebViewEventReceivedMsg, msgs} from './chat/messages';
import {prepareWebSource} from './chat/source';
import type {ChatEnv} from './chat/update';
import {init, update} from './chat/update';
import {makeContacts} from './contacts/state';
import type {ChatFlags} from './ids';

const makeEnv = (flags?: ChatFlags) =>
  ({
    id: 'chat',
    flags,
    state: {get: () => undefined},
    appSystemInfo: {appVersion: '4.2.0', bundleId: 'app.torven'},
  }) as unknown as ChatEnv;

it('lists the contacts that have a link, in a fixed order', () => {
  const contacts = makeContacts({phone: 'tel:+7', telegram: '', email: 'mailto:a@b'} as never);
  expect(contacts.map(({text, url}) => [text, url])).toEqual([
    ['Email', 'mailto:a@b'],
    ['Позвонить нам', 'tel:+7'],
  ]);
  expect(makeContacts(undefined)).toEqual([]);
});

it.each([
  ['78005550142', '+78005550142'],
  ['+78005550142', '+78005550142'],
  ['88005550142', '88005550142'],
])('calls %s as %s', (phone, dialled) => expect(preparePhoneNumberToCall(phone)).toBe(dialled));

it.each<[string, ChatFlags | undefined, string]>([
  ['https://c.ru/chat?lang=ru', undefined, 'https://c.ru/chat?lang=ru'],
  ['https://c.ru/chat?lang=ru', {shipmentNumber: 'C1'}, 'https://c.ru/chat?lang=ru'],
  [
    'https://c.ru/chat?scenario=old&to_whom=a%20b#end',
    {shipmentNumber: 'C1&x=1', scenario: 'refund'},
    'https://c.ru/chat?to_whom=a%20b&shipment_number=C1%26x%3D1&scenario=refund#end',
  ],
  [
    'https://c.ru/chat',
    {shipmentNumber: 'C1', scenario: 'order'},
    'https://c.ru/chat?shipment_number=C1&scenario=order',
  ],
])('opens %s with the subject %o', (url, flags, uri) => {
  expect(prepareWebSource(makeEnv(flags), {url})).toEqual({uri});
  const {headers} = prepareWebSource(makeEnv(flags), {url, authToken: 'secret'});
  expect(headers).toMatchObject({
    'X-AUTH-CHAT-TOKEN': 'secret',
    'Client-Version': '4.2.0',
    'Client-BundleId': 'app.torven',
    'Anonymous-Id': '',
  });
});

it('opens the chat, requests a new session when it expires, and sends no token to an insecure page', () => {
  const env = makeEnv({shipmentNumber: 'C1', scenario: 'order'});
  const walk = runMessagesWith(update, env);
  const [begun] = init(env);
  const session = (url: string) => msgs.sessionReceived(makeAnswer({url, authToken: 'secret'}));
  const ready = walk(begun, session('https://c.ru/chat'), msgs.pageLoaded()).state;
  expect(ready.type).toBe('Ready');
  expect(walk(ready, makeWebViewEventReceivedMsg('{"type":"sessionExpired"}')).state).toEqual(begun);
  expect(walk(ready, makeWebViewEventReceivedMsg({type: 'openRefunds'})).effects).toContain('"C1"');
  expect(update(makeWebViewEventReceivedMsg({type: 'close'}), ready, env)[1]).toEqual(makeGoBackEffect());
  for (const noise of ['no json', {type: 'newer'}, null])
    expect(walk(ready, makeWebViewEventReceivedMsg(noise)).state).toBe(ready);

  const error = (errorType: string) => ({type: 'Error', data: {errorType}});
  expect(walk(begun, session('http://c.ru/chat')).state).toEqual(error('session'));
  expect(walk(begun, msgs.sessionReceived(makeErrorAnswer(0))).state).toEqual(error('session'));
  const failed = walk(ready, msgs.pageFailed()).state;
  expect(failed).toEqual(error('page'));
  expect(walk(failed, msgs.tapRetry()).state).toEqual(begun);
});
