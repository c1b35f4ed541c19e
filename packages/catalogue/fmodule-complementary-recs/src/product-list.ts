import type {Effects, Env, MessageOf, SpawnAnswer, Update} from '@lmco/core-runtime';
import {m, next, none, pair} from '@lmco/core-runtime';
import type {ProductsState} from '@lmco/smodule-product-list-paginator';
import {
  addComplementaryRecsToEntities,
  removeComplementaryRecsFromEntities,
} from '@lmco/smodule-product-list-paginator';
import {publicComplementaryRecsApi} from './api';
import type {RecsData} from './ids';
import {complementaryRecs} from './ids';

// The part of the block that runs in the product list: it places and removes the block.

export const listMsgs = m.messages({
  /** The block has started, or has something to show. */
  spawnComplementaryRecsModule: m.payload<SpawnAnswer<RecsData>>(),
  removeComplementaryRecs: m.payload('void'),
});
export type ComplementaryListMsg = MessageOf<typeof listMsgs>;

export type ListWithRecs = ProductsState & {
  readonly isComplementaryRecsVisible: boolean;
  readonly instanceIdComplementaryRecs?: string | undefined;
};

export const isComplementaryRecsMsg = (msg: {readonly type: string}): msg is ComplementaryListMsg =>
  msg.type in listMsgs;

/** Requests recommendations for an added product, to place them below its row. */
export const offerComplementaryRecs = (
  {instanceIdComplementaryRecs: instanceId}: ListWithRecs,
  recsData: RecsData,
): Effects => {
  const {type} = listMsgs.spawnComplementaryRecsModule;
  return instanceId
    ? publicComplementaryRecsApi.setRecsData(recsData, instanceId, type)
    : publicComplementaryRecsApi.spawn(type, {recsData});
};

const place = <State extends ListWithRecs>(
  state: State,
  answer: SpawnAnswer<RecsData>,
  env: Pick<Env, 'state'>,
): Update<State> => {
  if (!answer.ok) return next(state);
  const {instanceId, extra} = answer;
  const {instanceIdComplementaryRecs: before} = state;
  const isOtherInstance = before !== undefined && before !== instanceId;
  const disposePrevious = isOtherInstance ? publicComplementaryRecsApi.dispose(before) : none();
  const started = {...state, instanceIdComplementaryRecs: instanceId};
  const recs = complementaryRecs.read(env, instanceId);
  // A block that has just started notifies the list again when it is ready.
  if (!recs?.isReady || !recs.recsData)
    return pair(isOtherInstance ? removeComplementaryRecsFromEntities(started) : started, [
      disposePrevious,
      publicComplementaryRecsApi.setRecsData(extra, instanceId, listMsgs.spawnComplementaryRecsModule.type),
    ]);
  const {productId, pointerPosition} = recs.recsData;
  // A list contains at most one block.
  const free = removeComplementaryRecsFromEntities(started);
  return pair(
    addComplementaryRecsToEntities(free, instanceId, String(productId), pointerPosition),
    disposePrevious,
  );
};

export const complementaryRecsUpdater = <State extends ListWithRecs>(
  msg: {readonly type: string; readonly data?: unknown},
  state: State,
  env: Pick<Env, 'state'>,
): Update<State> => {
  if (!isComplementaryRecsMsg(msg)) return next(state);
  const listMsg: ComplementaryListMsg = msg;
  return listMsg.type === 'removeComplementaryRecs'
    ? next(removeComplementaryRecsFromEntities(state))
    : place(state, listMsg.data, env);
};
