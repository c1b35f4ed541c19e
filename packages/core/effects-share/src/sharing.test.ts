import '../register';
import type {Effects} from '@lmco/core-runtime';
import {getSupervisor, regModuleDefinition} from '@lmco/core-runtime';
import {expect, it, vi} from 'vitest';
import {makeShareEffect, setCopiedNotifier} from '../index';

const asyncQuestion = vi.hoisted(() => vi.fn());
vi.mock('@lmco/effects-async-alert', () => ({asyncQuestion}));

const shownNotices: string[] = [];
setCopiedNotifier(text => shownNotices.push(text));
regModuleDefinition({
  id: 'sharer',
  init: () => [undefined, []] as never,
  update: (effects: Effects) => [undefined, effects] as never,
});
const [, sharer] = getSupervisor().spawn('sharer');

const link = 'https://farvio.ru/s/42';

it.each([
  ['opens the share sheet', undefined, [], []],
  ['does nothing else if the customer closes it', new DOMException('', 'AbortError'), [], []],
  [
    'copies the link if the browser has no share sheet',
    new TypeError('not a function'),
    [`Мой список\n${link}`],
    ['Ссылка скопирована'],
  ],
])('%s', async (_name, failure, copied, notices) => {
  const writeText = vi.fn(async () => {});
  const share = vi.fn(async () => {
    if (failure) throw failure;
  });
  vi.stubGlobal('navigator', {clipboard: {writeText}, share});
  sharer.dispatch(makeShareEffect({message: 'Мой список', url: link, title: 'Список'}));
  await new Promise(resolve => setTimeout(resolve));
  expect(share).toHaveBeenCalledWith({title: 'Список', text: 'Мой список', url: link});
  expect(writeText.mock.calls.flat()).toEqual(copied);
  expect(shownNotices).toEqual(notices);
});

it.each([
  ['share', 2],
  ['cancel', 1],
])('asks for another press if the previous one was too long ago: %s', async (answer, shareCount) => {
  const refused = new DOMException('', 'NotAllowedError');
  const writeText = vi.fn().mockRejectedValue(refused);
  const share = vi.fn().mockResolvedValue(undefined).mockRejectedValueOnce(refused);
  vi.stubGlobal('navigator', {clipboard: {writeText}, share});
  asyncQuestion.mockResolvedValue(answer);
  sharer.dispatch(makeShareEffect({url: link}));
  await new Promise(resolve => setTimeout(resolve));
  expect(asyncQuestion.mock.lastCall?.[0]).toBe('Ссылка готова');
  expect(share).toHaveBeenCalledTimes(shareCount);
});
