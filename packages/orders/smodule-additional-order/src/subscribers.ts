import type {RemoveSubscriber, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {EMsgType} from './messages';
import type {State} from './state';

type List = keyof State['subscribers'];

const withSubscribers = (state: State, name: List, list: readonly unknown[]): Update<State> =>
  next({...state, subscribers: {...state.subscribers, [name]: list}});

const idOf = (leaving: RemoveSubscriber): string =>
  'error' in leaving ? leaving.moduleID : leaving.moduleId;

const remove = (state: State, name: List, moduleId: string): Update<State> => {
  const list = state.subscribers[name];
  if (!list) throw new Error(`Unknown fieldName or be away this field in subscribers  = ${name}`);
  return withSubscribers(
    state,
    name,
    list.filter(subscriber => subscriber.moduleId !== moduleId),
  );
};

/** Returns `null` for messages about something else. */
export const subscribeUpdaters = (state: State, msg: Msg): Update<State> | null => {
  const {subscribers} = state;
  switch (msg.type) {
    case EMsgType.ADD_SUBSCRIBER_MERGE_FLOW:
      return withSubscribers(state, 'mergeFlow', [...subscribers.mergeFlow, msg.data]);
    case EMsgType.REMOVE_SUBSCRIBER_MERGE_FLOW:
      return remove(state, 'mergeFlow', idOf(msg.data));
    case EMsgType.ADD_SUBSCRIBER_MERGER_DATA:
      return withSubscribers(state, 'mergerData', [...subscribers.mergerData, msg.data]);
    case EMsgType.REMOVE_SUBSCRIBER_MERGER_DATA:
      return remove(state, 'mergerData', idOf(msg.data));
    default:
      return null;
  }
};
