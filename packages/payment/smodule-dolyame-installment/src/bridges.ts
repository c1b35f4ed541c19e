import type {Pair} from '@lmco/core-runtime';
import {createReactionWithDeps, disposeReaction, getSupervisor, pair} from '@lmco/core-runtime';
import type {Msg} from './messages';
import {msgs} from './messages';
import {moduleDefinition} from './module';
import type {InstallmentModel} from './state';

/** Starts the module synchronously, or returns the running instance. */
export const spawnModule = () => getSupervisor().spawn(moduleDefinition);

export const compatDolyameInstallmentApi = {getModelSignal: () => spawnModule()[1].state};

type FollowModel = (dispatch: (msg: Msg) => void, addOnDispose: (cleanUp: () => void) => void) => void;
type ChildUpdate = Pair<InstallmentModel, readonly FollowModel[]>;

/** Makes the model a part of a store's state. Messages to that part reach the model immediately. */
export const createDolyameInstallmentZerp1Adapter = () => {
  const [id, handle] = spawnModule();
  const syncModel: FollowModel = (dispatch, addOnDispose) => {
    let known = handle.state.get();
    const reaction = createReactionWithDeps(() => {
      const state = handle.state.get();
      if (state === known) return;
      known = state;
      dispatch(msgs.syncToZerp1(state));
    }, [handle.state.id]);
    addOnDispose(() => disposeReaction(reaction));
  };
  const child = {
    id,
    init: (): ChildUpdate => pair(handle.state.get(), [syncModel]),
    update: (msg: Msg): ChildUpdate => {
      handle.syncDispatch(msg);
      return pair(msg.type === msgs.syncToZerp1.type ? msg.data : handle.state.get(), []);
    },
  };
  return {id, by: <Value>(value: Value) => pair(child, value)};
};
