import {next, pair} from '@lmco/core-runtime';
import {publicHttpApi} from '@lmco/smodule-http';
import {afterEach, expect, it, vi} from 'vitest';
import {traceMessage} from './trace';

afterEach(() => {
  globalThis.trace = undefined;
});

it('logs a press and the request that it causes, for the selected modules, without secrets', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const request = publicHttpApi.post({
    path: {path: 'cards', template: 'cards'},
    data: {phone: '+79161234567'},
    invoker: {moduleId: 'cards', resultMsg: 'saved' as never},
  });
  traceMessage('cards', {type: 'init'}, next({card: {id: '1', isMain: true}}));
  globalThis.trace = 'card';
  traceMessage('cart', {type: 'tapPay'}, next({}));
  traceMessage(
    'cards',
    {type: 'tapSave'},
    pair({card: {id: '1', isMain: false}, token: 'secret'}, [[request]]),
  );
  expect(log).toHaveBeenCalledOnce();
  const [text, changes] = log.mock.calls[0]!;
  expect(text).toMatch(/^cards ← tapSave\n {2}→ shared-http-smodule ← sharedHttp\/request .*"cards"/);
  expect(text).not.toContain('916');
  expect(changes).toEqual({card: {isMain: false}, token: '***'});
});
