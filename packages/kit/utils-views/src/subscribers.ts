import {asModuleId, type DispatchEffect, makeDispatchEffect} from '@lmco/core-runtime';

interface State {
  readonly subscribers: readonly {readonly msg: string; readonly moduleId: string}[];
}

/** Sends the whole state to every subscribed module. */
export const notifySubs = (state: State): readonly DispatchEffect[] =>
  state.subscribers.map(({msg, moduleId}) =>
    makeDispatchEffect({type: msg, data: state}, asModuleId(moduleId)),
  );
