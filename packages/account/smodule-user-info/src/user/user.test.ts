import {atom, queryContainer} from '@lmco/core-models';
import type {Auth} from '@lmco/smodule-session';
import {expect, it, vi} from 'vitest';
import type {UserInfo, UserInfoState} from '../../index';
import {createUserContainer, makeEmptyState, makeLoadedState} from '../../index';
import {formatPhone} from './container';
import type {UserStore} from './store';

const anna = {
  id: '7',
  email: 'anna@example.ru',
  firstName: 'Анна',
  lastName: null,
  currentPhone: '+79161234567',
} as UserInfo;

it('saves the changes and keeps the other fields, especially the email', async () => {
  const state = atom<UserInfoState>(makeEmptyState(true));
  const dispatch = vi.fn();
  const put = vi.fn(async (..._call: unknown[]) => ({}) as never);
  const {User, UserInfo} = createUserContainer({
    apiClient: {put: put as never, post: vi.fn()},
    auth: {} as Auth,
    queryContainer: queryContainer(),
    userStore: {state, dispatch} as unknown as UserStore,
  });
  const shown: unknown[] = [];
  UserInfo.getUserInfo().subscribe(userInfo => shown.push(userInfo));
  state.reset(makeLoadedState(state.deref(), anna));
  expect(shown).toEqual([
    null,
    {id: '7', firstName: 'Анна', lastName: null, currentPhone: '+7 916 123-45-67'},
  ]);

  // A response without the saved profile counts as a failure.
  await expect(UserInfo.userInfoMutation({params: {firstName: 'Аня'}})).rejects.toThrow('user');
  expect(put.mock.calls).toEqual([['profile', {data: {user: {firstName: 'Аня', email: 'anna@example.ru'}}}]]);
  // The profile was loaded again, but no new one was stored.
  expect(dispatch.mock.calls.map(([{type}]) => type)).toEqual(['REFRESH']);
  expect(User.getUserInfo()).toBe(anna);
});

it.each([
  ['тел. +791612345678', '+7 916 123-45-67'],
  ['79161234567', null],
  [null, null],
])('formats the phone %s as %s', (phone, expected) => {
  expect(formatPhone(phone)).toBe(expected);
});
