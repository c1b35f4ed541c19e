import * as z from '@lmco/core-schema';
import {makeAnswer, makeRefusal} from '@lmco/smodule-http';
import type {HistoryClaim} from '@lmco/utils-claims';
import {expect, it} from 'vitest';
import {getNewState, NO_CLAIMS} from './claims-list';
import {commentFormSchema, formSchema} from './comment-form';
import type {Msg} from './messages';
import {msgs} from './messages';
import {init, update} from './module';
import {t} from './texts';

const claims = (ids: string): HistoryClaim[] =>
  [...ids].map(id => ({id, number: id, status: 'shipped', statusChangedAt: '2026-03-05T10:00:00+03:00'}));

it('joins pages until there is no further one', () => {
  const first = getNewState(NO_CLAIMS, {data: claims('ab'), nextPageToken: 'next'}, false);
  expect([first.stateType, first.nextPageToken]).toEqual(['Ready', 'next']);
  const all = getNewState(first, {data: claims('c'), nextPageToken: null}, false);
  expect(all).toEqual({stateType: 'Full', claims: claims('abc')});
  expect(getNewState(NO_CLAIMS, {data: claims('ab'), nextPageToken: 'next'}, true).stateType).toBe('Full');
  expect(getNewState(NO_CLAIMS, {data: [], nextPageToken: 'next'}, false).stateType).toBe('Empty');
});

it('goes on where a page has failed, and asks for none twice', () => {
  const env = {id: 'claims' as never, flags: undefined, isAuthorized: true};
  const [first] = init(env);
  const page = (ids: string, nextPageToken: string | null) =>
    msgs.pageReceived(makeAnswer({data: claims(ids), nextPageToken}));
  const walk = (...messages: readonly Msg[]) => {
    let [state, effects] = [first, [] as unknown];
    for (const message of messages) [state, effects] = update(message, state, env);
    return {state, effects: JSON.stringify(effects)};
  };
  const failed = [page('ab', 'next'), msgs.loadMore(), msgs.pageReceived(makeRefusal(0))];
  expect(walk(...failed).state).toMatchObject({load: 'failed', claims: claims('ab')});
  expect(walk(...failed, msgs.loadMore()).effects).toContain('page_size=10&page_token=next');
  expect(walk(...failed, msgs.loadMore(), msgs.loadMore()).effects).toBe('[]');
  const all = walk(...failed, msgs.loadMore(), page('c', null), msgs.loadMore());
  expect([all.state.claims, all.effects]).toEqual([claims('abc'), '[]']);
  // The customer has signed out meanwhile.
  const [guest] = update(page('ab', null), init({...env, isAuthorized: false})[0], {
    ...env,
    isAuthorized: false,
  });
  expect(guest.claims).toEqual([]);
});

it('takes a comment with a word in it, and whole files', () => {
  const blank = z.safeParse(commentFormSchema, {comment: ' \n '});
  expect(blank.error?.issues.map(({message}) => message)).toEqual([t('commentErrorText')]);
  expect(z.safeParse(formSchema, {comment: ' а ', media: []}).data).toEqual({comment: 'а', media: []});
  const file = {uri: 'file:1', type: 'image', mimeType: 'image/webp'};
  expect(z.safeParse(formSchema, {comment: 'а', media: [file]}).success).toBe(false);
});
