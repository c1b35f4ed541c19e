// @vitest-environment node
import {readFileSync} from 'node:fs';
import {runInNewContext} from 'node:vm';
import type {Plugin} from 'vite';
import {expect, it, vi} from 'vitest';
import {patchedReact} from './vite-plugins.mts';

const patch = (path: string): string => {
  const {transform} = patchedReact() as {
    transform: {handler: (code: string, id: string) => {code: string}};
  } & Plugin;
  return transform.handler(readFileSync(path, 'utf8'), path).code;
};

it('renders again if Safari restores the page without the message that React waits for', () => {
  const scheduler: Record<string, (...values: unknown[]) => void> = {};
  let showPage = (_event: {persisted: boolean}) => {};
  class LostMessages {
    readonly port1 = {};
    readonly port2 = {postMessage: () => {}};
  }
  runInNewContext(patch('node_modules/scheduler/cjs/scheduler.production.js'), {
    exports: scheduler,
    performance,
    MessageChannel: LostMessages,
    addEventListener: (_type: 'pageshow', listener: typeof showPage) => (showPage = listener),
  });
  const render = vi.fn();
  scheduler.unstable_scheduleCallback!(scheduler.unstable_NormalPriority, render);
  showPage({persisted: false});
  expect(render).not.toHaveBeenCalled();
  showPage({persisted: true});
  expect(render).toHaveBeenCalledOnce();
});
