import {provideEnv} from '@lmco/core-runtime';
import {EStoryType} from '@lmco/smodule-analytics';
import {expect, it} from 'vitest';
import {msgs} from './messages';
import {OPENED_KEY} from './opened';
import type {State} from './state';
import {chooseTags} from './tags';
import {update} from './update';

it.each([
  [EStoryType.Main, ['stories', 'winter', 'tea']],
  [EStoryType.BalanceModal, ['stories']],
])('loads at %s its own stories, and on the main page also those of A/B tests', (storyType, tags) => {
  const flags = {
    off: {params: {featureState: '0'}},
    test: {params: {featureState: '1', inAppStoryTags: 'winter, tea'}},
  };
  expect(chooseTags({tags: ['stories'], storyType}, flags)).toEqual(tags);
});

it('adds an opened story to those that another shelf has stored meanwhile', () => {
  const env = provideEnv('row', {});
  const row: State = {
    type: 'READY',
    data: {inAppStoryTags: ['news'], openedStoryIds: ['pie'], stories: [], isViewReported: true},
  };
  const [opened] = update(msgs.storyOpened({storyId: 'cat'}), row, env);
  const read = (item: string) => update(msgs.openedStoriesRead({key: OPENED_KEY, item}), opened, env);
  const [merged, storeEffects] = read('["pie","dog"]');
  expect(merged.data.openedStoryIds).toEqual(['pie', 'dog', 'cat']);
  expect(JSON.stringify(storeEffects)).toContain(JSON.stringify('["pie","dog","cat"]'));
  expect(read('["pie","dog","cat"]')[1]).toEqual([]);
});
