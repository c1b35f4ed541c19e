import type {Env} from '@lmco/core-runtime';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {act} from 'react';
import {createRoot} from 'react-dom/client';
import {expect, it, vi} from 'vitest';
import type {Flags} from './ids';
import {getRetailerRatingData, getReviewCountString, shortenText} from './labels';
import type {Msg} from './messages';
import {loadMoreMsg, msgs, restartMsg} from './messages';
import type {ReviewDTO} from './server';
import type {State} from './state';
import {selectorReviewListScreen} from './state';
import {init, update} from './update';
import {ReviewListScreen} from './views/reviews-list-screen';

vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);

it.each([
  [1, '1 оценка'],
  [3, '3 оценки'],
  [14, '14 оценок'],
  [21, '21 оценка'],
  [0, '0 '],
  [1002, '999+ оценок'],
])('counts %i ratings', (reviewsCount, reviewLabel) => {
  expect(getRetailerRatingData({value: 4.56, reviewsCount})).toEqual({
    ratingValue: 4.56,
    ratingLabel: '4,6',
    reviewLabel,
  });
  expect(getReviewCountString(reviewsCount, 'отзыв', ['', 'а', 'ов'])).toMatch(/^\d+ отзыв(а|ов)?$/);
});

it('shortens a long text without splitting an emoji', () => {
  expect(shortenText('я'.repeat(301))).toBe('я'.repeat(300));
  expect(shortenText(`${'я'.repeat(299)}🍓!`)).toBe('я'.repeat(299));
});

const env = {
  id: 'reviews',
  flags: {storeId: 9, retailer: {name: 'Лапша', rating: {value: 4.5, reviewsCount: 21}}},
} as unknown as Env<Flags>;
const applyMessages = (start: State, ...messages: readonly Msg[]) =>
  messages.reduce((state, message) => update(message, state, env)[0], start);

const review = (id: number, changes: Partial<ReviewDTO> = {}): ReviewDTO => ({
  id,
  ownComment: false,
  rate: 5,
  firstName: 'Марат',
  commentText: 'Горячо и вкусно',
  createdAt: '2020-03-05T10:00:00Z',
  ...changes,
});
const page = (reviews: readonly ReviewDTO[], nextPage: number | null = null) =>
  msgs.REVIEWS_RECEIVED(
    makeAnswer({
      meta: {currentPage: 1, nextPage, totalPages: 2, perPage: 2, totalCount: 3},
      reviews: [...reviews],
    }),
  );
const failedRequest = msgs.REVIEWS_RECEIVED(makeErrorAnswer(0));
const [initialState] = init(env);

it('distinguishes a restaurant without reviews from a failed request, and keeps loaded reviews', () => {
  const look = (...messages: readonly Msg[]) =>
    selectorReviewListScreen(applyMessages(initialState, ...messages));
  expect(look()).toMatchObject({isLoading: true, isEmpty: false});
  expect(look(page([]))).toMatchObject({isEmpty: true, isFailed: false});
  expect(look(failedRequest)).toMatchObject({isEmpty: true, isFailed: true});
  expect(look(failedRequest, restartMsg, page([review(1)]))).toMatchObject({isEmpty: false});
  const {listData, isNextPageFailed} = look(page([review(1), review(2)], 2), loadMoreMsg, failedRequest);
  expect([listData.length, isNextPageFailed]).toEqual([4, true]);
});

it('restores a review if the server hasn’t deleted it', () => {
  const own = applyMessages(initialState, page([review(1), review(2, {ownComment: true})]));
  const count = (state: State) => selectorReviewListScreen(state).listData.length;
  const deleting = applyMessages(own, msgs.DELETE_CONFIRMED({id: 2}));
  expect([count(own), count(deleting)]).toEqual([4, 3]);
  const after = (status: number, isRetry = false) =>
    count(applyMessages(deleting, msgs.REVIEW_DELETED(makeErrorAnswer(status, undefined, {id: 2, isRetry}))));
  expect(after(500)).toBe(4);
  // After a lost response the result is unknown, so the request is repeated.
  expect([after(0), after(0, true)]).toEqual([3, 4]);
  const done = makeAnswer(undefined as unknown, {id: 2, isRetry: false});
  expect(count(applyMessages(deleting, msgs.REVIEW_DELETED(done)))).toBe(3);
});

it('shows the restaurant and its reviews, shortens long ones, and lets the customer delete only their own', async () => {
  const long = `${'Вкусно. '.repeat(50)}Конец`;
  const own = review(2, {ownComment: true, firstName: '', commentText: long});
  const state = applyMessages(initialState, page([review(1), own]));
  const body = document.body.appendChild(document.createElement('div'));
  const dispatch = vi.fn<(message: Msg) => void>();
  const root = createRoot(body);
  await act(async () => root.render(<ReviewListScreen state={state} dispatch={dispatch} />));
  for (const text of ['Лапша', '4,5', '21 оценка', '3 отзыва', 'Марат', '5 марта 2020', 'Покупатель'])
    expect(body.textContent).toContain(text);
  expect(body.textContent).not.toContain('Конец');
  const press = (name: string) => {
    const [button, ...others] = [...body.querySelectorAll('[role=button], button')].filter(
      element => (element.getAttribute('aria-label') ?? element.textContent) === name,
    );
    expect(others).toEqual([]);
    return act(async () => (button as HTMLElement).click());
  };
  await press('Читать полностью');
  expect(body.textContent).toContain('Конец');
  await press('Удалить отзыв');
  expect(dispatch).toHaveBeenCalledWith(msgs.START_DELETE(2));
  await act(async () => root.unmount());
});
