import {provideEnv} from '@lmco/core-runtime';
import {expect, it, vi} from 'vitest';
import {msgs} from './messages';
import {parseVast} from './parse';
import {convertVastResponseToState, type State} from './state';
import {update} from './update';

// The parser of the native apps. Browsers have their own.
vi.mock('./xml', () => import('./xml.native'));

const toUrl = (xml: string) =>
  `data:text/xml;base64,${encodeURIComponent(Buffer.from(xml).toString('base64'))}`;
const describe = (creative: string) =>
  `<VAST version="4.0"><Ad id="tea"><InLine><AdTitle>Чай</AdTitle><Impression>https://count.test/seen</Impression>
  <Creatives><Creative>${creative}</Creative></Creatives></InLine></Ad></VAST>`;
const FILM = `<Linear><Duration>00:00:06</Duration><MediaFiles><MediaFile type="video/mp4"><![CDATA[https://films.test/чай.mp4]]></MediaFile></MediaFiles></Linear>`;

it('finds the video, even if its URL has Cyrillic letters', async () => {
  const state = convertVastResponseToState(await parseVast(toUrl(describe(FILM))));
  expect(state).toMatchObject({
    type: 'READY',
    data: {videoURL: 'https://films.test/чай.mp4', isOnScreen: false, isBrowserOpened: false},
  });
});

it.each([
  ['no ad', '<VAST version="4.0"></VAST>'],
  ['no video file', describe('<Linear></Linear>')],
])('shows nothing if there is %s', async (_, xml) => {
  expect(convertVastResponseToState(await parseVast(toUrl(xml))).type).toBe('EMPTY');
});

it.each(['', 'film.xml', 'data:text/xml;base64,***', toUrl('<html></html>'), toUrl('no document')])(
  'rejects %j',
  async url => {
    await expect(parseVast(url)).rejects.toThrow();
  },
);

it('pauses while the in-app browser covers it', () => {
  const env = provideEnv('film', {vastURL: ''});
  const ready: State = {
    type: 'READY',
    data: {videoURL: 'film', ad: {}, creative: {}, isBrowserOpened: false, isOnScreen: true},
  };
  const [behindBrowser] = update(msgs.appBrowserStatusChanged({status: 'open'}), ready, env);
  expect(behindBrowser).toMatchObject({data: {isBrowserOpened: true}});
  expect(update(msgs.isOnScreenChanged(true), ready, env)[0]).toBe(ready);
  expect(update(msgs.receiveVastResponse({ok: true, success: {ads: []}}), ready, env)[0]).toBe(ready);
});
