import type {MissingTarget, Update} from '@lmco/core-runtime';
import {next} from '@lmco/core-runtime';
import type {Msg} from './ids';
import {msgs} from './ids';
import type {State} from './state';

/** Whether the message is from the runtime, which reports that a subscriber no longer exists. */
export const isErrorMsg = (data: object): data is MissingTarget =>
  'error' in data && data.error !== undefined && data.error !== null;

/** Returns `null` for messages that aren't about subscribers. */
export const subscribeUpdaters = (state: State, msg: Msg): Update<State> | null => {
  if (msg.type === msgs.subscribe.type)
    return next({...state, subscribers: [...state.subscribers, msg.data]});
  if (msg.type !== msgs.unsubscribe.type) return null;
  const gone = isErrorMsg(msg.data) ? msg.data.moduleID : msg.data.moduleId;
  return next({...state, subscribers: state.subscribers.filter(({moduleId}) => moduleId !== gone)});
};
