import type {Effects, SpawnAnswer, Update} from '@lmco/core-runtime';
import {
  makeAnswerEffect,
  makeDisposeEffect,
  makeErrRes,
  makeSucRes,
  makeUpdate,
  next,
  none,
  pair,
} from '@lmco/core-runtime';
import {shippingAddressToKey as addressToKey} from '@lmco/core-utils';
import {BUSINESS_LUNCH_ENABLED, publicFeatureFlagsApi} from '@lmco/smodule-feature-flags';
import type {MsgType} from './messages';
import {bootstrap, msgs, SPAWN_ANSWERS} from './messages';
import type {SpawnResultRequest, StateType} from './state';
import {makeInitialState, moduleInitialized, startInitializing} from './state';
import type {SpawnExtra, SpawnResult, SubmoduleName} from './submodules';
import {findSubmodule, SUBMODULES} from './submodules';

export const init = (): Update<StateType> => {
  const [{enabled}, trackFlag] = publicFeatureFlagsApi.getFeatureState(BUSINESS_LUNCH_ENABLED);
  return pair(makeInitialState({isBusinessLunchEnabled: enabled}), trackFlag);
};

const answer = ({instanceId, resultMsg}: SpawnResultRequest, spawnResult: SpawnResult): Effects =>
  makeAnswerEffect({spawnResult}, {moduleId: instanceId, resultMsg});

/**
 * Ends the instances for previous addresses once all new ones have started, so that no part of the screen is
 * missing in between.
 */
const disposeOutdated = (state: StateType, effects: Effects): Update<StateType> => {
  const {outdatedInstanceIds: instanceIds} = state.data;
  if (state.type !== 'READY' || instanceIds.length === 0) return pair(state, effects);
  return pair({...state, data: {...state.data, outdatedInstanceIds: []}}, [
    effects,
    bootstrap.send(msgs.DISPOSE_OLD_SUBMODULES({instanceIds})),
  ]);
};

export const handleModuleSpawn =
  (name: SubmoduleName) =>
  (state: StateType, spawned: SpawnAnswer<SpawnExtra | undefined>): Update<StateType> => {
    const {type, data} = state;
    const isExpected =
      type === 'INITIALIZING' && data[name] === null && spawned.extra?.addressKey === data.currentAddress;
    if (!isExpected) {
      return pair(state, spawned.ok ? makeDisposeEffect({instanceModuleId: spawned.instanceId}) : none());
    }
    const spawnResult: SpawnResult = spawned.ok
      ? makeSucRes({instanceId: spawned.instanceId})
      : makeErrRes({moduleId: spawned.moduleId});
    const waiting = data.invokersQueue.filter(({module}) => module === name);
    return disposeOutdated(
      moduleInitialized(state, name, spawnResult),
      waiting.map(request => answer(request, spawnResult)),
    );
  };

export const update = makeUpdate<StateType, MsgType>({
  BOOTSTRAP_FOR_ADDRESS: (state, {address}) => {
    const addressKey = addressToKey(address);
    if (addressKey === state.data.currentAddress) return next(state);
    return disposeOutdated(
      startInitializing(state, addressKey),
      SUBMODULES.map(
        name =>
          findSubmodule(name, state.data)?.spawn({
            address,
            resultMsg: SPAWN_ANSWERS[name].type,
            extra: {addressKey},
          }) ?? none(),
      ),
    );
  },

  GET_MODULE_SPAWN_RESULT: (state, request) => {
    const {module} = request;
    const spawnResult = state.data[module];
    if (spawnResult) return pair(state, answer(request, spawnResult));
    if (!findSubmodule(module, state.data)) {
      return pair(state, answer(request, makeErrRes({moduleId: module})));
    }
    const invokersQueue = [...state.data.invokersQueue, request];
    return next({...state, data: {...state.data, invokersQueue}});
  },

  DISPOSE_OLD_SUBMODULES: (state, {instanceIds}) =>
    pair(
      state,
      instanceIds.map(instanceModuleId => makeDisposeEffect({instanceModuleId})),
    ),

  HERO_BANNER_SPAWNED: handleModuleSpawn('heroBanner'),
  WIDGETS_SPAWNED: handleModuleSpawn('widgets'),
  COMBO_LUNCH_SPAWNED: handleModuleSpawn('comboLunch'),
  RESTAURANTS_SPAWNED: handleModuleSpawn('restaurants'),
});
