import type {Effects} from '@lmco/core-runtime';
import {BaseModule, defineModule, getSupervisor, next, regModuleDefinition} from '@lmco/core-runtime';
import * as z from '@lmco/core-schema';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import type {HistoryClaim} from '@lmco/utils-claims';
import {expect, it, vi} from 'vitest';
import {getNewState, NO_CLAIMS} from './claims-list';
import {msgs as commentMsgs} from './comment/messages';
import {moduleDefinition as commentPage} from './comment/module';
import {commentFormSchema, formSchema} from './comment-form';
import type {Msg} from './messages';
import {msgs} from './messages';
import {init, update} from './module';
import {t} from './texts';

const claims = (ids: string): HistoryClaim[] =>
  [...ids].map(id => ({id, number: id, status: 'shipped', statusChangedAt: '2026-03-05T10:00:00+03:00'}));

it('appends pages until the last one', () => {
  const first = getNewState(NO_CLAIMS, {data: claims('ab'), nextPageToken: 'next'}, false);
  expect([first.stateType, first.nextPageToken]).toEqual(['Ready', 'next']);
  const all = getNewState(first, {data: claims('c'), nextPageToken: null}, false);
  expect(all).toEqual({stateType: 'Full', claims: claims('abc')});
  expect(getNewState(NO_CLAIMS, {data: claims('ab'), nextPageToken: 'next'}, true).stateType).toBe('Full');
  expect(getNewState(NO_CLAIMS, {data: [], nextPageToken: 'next'}, false).stateType).toBe('Empty');
});

it('retries a failed page, and requests no page twice', () => {
  const env = {id: 'claims' as never, flags: undefined, isAuthorized: true};
  const [first] = init(env);
  const page = (ids: string, nextPageToken: string | null) =>
    msgs.pageReceived(makeAnswer({data: claims(ids), nextPageToken}));
  const walk = (...messages: readonly Msg[]) => {
    let [state, effects] = [first, [] as unknown];
    for (const message of messages) [state, effects] = update(message, state, env);
    return {state, effects: JSON.stringify(effects)};
  };
  const failed = [page('ab', 'next'), msgs.loadMore(), msgs.pageReceived(makeErrorAnswer(0))];
  expect(walk(...failed).state).toMatchObject({load: 'failed', claims: claims('ab')});
  expect(walk(...failed, msgs.loadMore()).effects).toContain('page_size=10&page_token=next');
  expect(walk(...failed, msgs.loadMore(), msgs.loadMore()).effects).toBe('[]');
  const all = walk(...failed, msgs.loadMore(), page('c', null), msgs.loadMore());
  expect([all.state.claims, all.effects]).toEqual([claims('abc'), '[]']);
  // The customer has signed out before the response.
  const [guest] = update(page('ab', null), init({...env, isAuthorized: false})[0], {
    ...env,
    isAuthorized: false,
  });
  expect(guest.claims).toEqual([]);
});

it('accepts only comments with text and photos with all their fields', () => {
  const blank = z.safeParse(commentFormSchema, {comment: ' \n '});
  expect(blank.error?.issues.map(({message}) => message)).toEqual([t('commentErrorText')]);
  expect(z.safeParse(formSchema, {comment: ' а ', media: []}).data).toEqual({comment: 'а', media: []});
  const file = {uri: 'file:1', type: 'image', mimeType: 'image/webp'};
  expect(z.safeParse(formSchema, {comment: 'а', media: [file]}).success).toBe(false);
});

it('restores a comment for the right parcel if it failed after its page was closed', async () => {
  const failed: Effects[] = [];
  regModuleDefinition(
    defineModule({
      id: 'shared-http',
      uniqId: 'smodule',
      init: () => next(0),
      update: ({data}: {data: {ifScreenClosed: {failed: Effects}}}, state) => {
        failed.push(data.ifScreenClosed.failed);
        return next(state);
      },
    }),
  );
  const {spawn} = getSupervisor();
  spawn('shared-http' as never);
  const open = (claimId: string) => spawn(commentPage, {claimId})[1];
  for (const claimId of ['A1', 'A2']) {
    const page = open(claimId);
    page.dispatch(commentMsgs.textChanged(`О посылке ${claimId}`));
    page.dispatch(commentMsgs.send());
    page.dispose();
  }
  class Network extends BaseModule {}
  new Network().processFx(failed);
  const texts = ['A3', 'A1', 'A2', 'A1'].map(claimId => open(claimId).state);
  await vi.waitFor(() =>
    expect(texts.map(state => state.get().comment)).toEqual(['', 'О посылке A1', 'О посылке A2', '']),
  );
});
