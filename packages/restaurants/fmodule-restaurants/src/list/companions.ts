import type {Effects} from '@lmco/core-runtime';
import {makeDisposeModuleEffect, none} from '@lmco/core-runtime';
import {comboEntrypointPublicApi} from '@lmco/fmodule-business-lunch';
import {orderedListPublicApi} from '@lmco/fmodule-restaurants-ordered-list';
import {publicAuthApi} from '@lmco/smodule-auth';
import type {ListEnv} from './env';
import {msgs} from './messages';
import type {State} from './state';

// Modules of other features that are shown between the rows. They start and end with the list.

export const startOrderedShelf = ({data}: State, env: ListEnv): Effects =>
  data.isAuthorized && !env.flags?.isShelf
    ? orderedListPublicApi.spawnShelf(msgs.orderedListSpawned.type)
    : none();

export const startLunches = ({data}: State, env: ListEnv): Effects =>
  data.featureFlags.isBusinessLunchEnabled && !env.flags?.isShelf
    ? comboEntrypointPublicApi.spawn({
        flags: {source: 'restaurants_list'},
        resultMsg: msgs.comboLunchSpawned.type,
        extra: undefined,
      })
    : none();

export const refreshLunches = ({data: {comboLunchInstanceId: id}}: State): Effects =>
  id === undefined ? none() : comboEntrypointPublicApi.refresh(id);

export const refreshOrderedShelf = ({data}: State): Effects => {
  const {instanceId} = data.orderedListShelf.data;
  return instanceId === undefined ? none() : orderedListPublicApi.refreshShelfList(instanceId);
};

export const onDispose = ({data}: State, {id: moduleId}: Pick<ListEnv, 'id'>): Effects => [
  publicAuthApi.unsubscribe(moduleId),
  ...[data.adsBannersState.instanceId, data.orderedListShelf.data.instanceId, data.comboLunchInstanceId]
    .filter(id => id !== undefined)
    .map(makeDisposeModuleEffect),
];
