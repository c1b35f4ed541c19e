import type {DispatchEffect, Effects, ModuleHandle, Pair} from '@lmco/core-runtime';
import {none, pair, untrack, waitUntil} from '@lmco/core-runtime';
import type {FeatureFlag} from './catalogue';
import {featureFlags} from './ids';
import type {Msg} from './messages';
import {makeRefetchMsg, makeTrackFlagsUsedMsg, msgs} from './messages';
import type {FetchInvoker, State} from './state';
import {
  _needToTrackFlag,
  _selectFeatureFlag,
  EFeatureFlagState,
  EFeatureFlagsStateType,
  getEffectiveFeatureState,
  getOwnFeatureState,
  isFetching,
} from './state';

export type FlagsSpawnFlags = {
  /** Missing for guests. */
  readonly userId?: string | null;
  readonly anonymousId: string;
};

export const spawnFeatureFlags = featureFlags.spawn;

const getHandle = (): ModuleHandle<State, Msg> => {
  const handle = featureFlags.find();
  if (!handle) throw new Error('remote flags api is not initialized');
  return handle;
};

/** Read without subscribing, because a view that reads a flag must not re-render when the flags change. */
const readState = (): State => untrack(getHandle().state);

/** The flags as they are in the running module. */
export const remoteFlagsApi = {
  getFlagFeatureState: (name: string) => {
    const state = readState();
    return {featureState: getOwnFeatureState(state, name), needToTrack: _needToTrackFlag(state, name)};
  },
  getFlagParamValue: (name: string, paramName: string) => {
    const state = readState();
    return {
      paramValue: _selectFeatureFlag(state, name)?.params[paramName] ?? null,
      needToTrack: _needToTrackFlag(state, name),
    };
  },
};

type FlagName = Pick<FeatureFlag, 'name'>;
export type FeatureState = {readonly enabled: boolean; readonly featureState: string};

export const getFeatureState = ({name}: FlagName): FeatureState & {readonly needToTrack: boolean} => {
  const state = readState();
  const featureState = getEffectiveFeatureState(state, name);
  return {
    enabled: featureState !== EFeatureFlagState.DISABLED,
    featureState,
    needToTrack: _needToTrackFlag(state, name),
  };
};

export const getIsFeatureFlagEnabled = (flag: FlagName) => {
  const {featureState, needToTrack} = getFeatureState(flag);
  return {enabled: featureState === EFeatureFlagState.ENABLED, needToTrack};
};

export type FlagParam = FlagName & {readonly paramName: string};

export const getFeatureFlagParamValue = ({name, paramName}: FlagParam) => {
  const {enabled, needToTrack} = getFeatureState({name});
  return {
    paramValue: enabled ? remoteFlagsApi.getFlagParamValue(name, paramName).paramValue : null,
    needToTrack,
  };
};

/** Reports the first use of a flag to analytics. */
const track = ({name}: FlagName, needToTrack: boolean): Effects =>
  needToTrack ? featureFlags.send(makeTrackFlagsUsedMsg(name)) : none();

/**
 * Each method returns the value at once, together with an effect that reports the use of the flag. Return
 * that effect from your update function.
 */
export const publicFeatureFlagsApi = {
  getFeatureState: (flag: FlagName): Pair<FeatureState, Effects> => {
    const {needToTrack, ...state} = getFeatureState(flag);
    return pair(state, track(flag, needToTrack));
  },
  /** Returns `true` only for the state "on", not for a variant of an A/B test. */
  getIsFeatureFlagEnabled: (flag: FlagName): Pair<boolean, Effects> => {
    const {enabled, needToTrack} = getIsFeatureFlagEnabled(flag);
    return pair(enabled, track(flag, needToTrack));
  },
  getFeatureFlagParamValue: (param: FlagParam): Pair<string | null, Effects> => {
    const {paramValue, needToTrack} = getFeatureFlagParamValue(param);
    return pair(paramValue, track(param, needToTrack));
  },
  getMultipleFeatureStates: <const Key extends string>(
    flags: Readonly<Record<Key, FlagName>>,
  ): readonly [Readonly<Record<Key, FeatureState>>, readonly Effects[]] => {
    const states = {} as Record<Key, FeatureState>;
    const effects: Effects[] = [];
    for (const [key, flag] of Object.entries(flags) as [Key, FlagName][]) {
      const [state, effect] = publicFeatureFlagsApi.getFeatureState(flag);
      states[key] = state;
      effects.push(effect);
    }
    return [states, effects];
  },
  /** Loads the flags again. All flags are off until the response arrives. */
  refetch: (invoker?: FetchInvoker): DispatchEffect => featureFlags.send(makeRefetchMsg(invoker)),
};

/** Sets the state of a flag on this device, for testers. `null` restores the state from the server. */
export const makeSetLocalFlagEffect = ({name}: FlagName, featureState: string | null): DispatchEffect =>
  featureFlags.send(msgs.SET_LOCAL_FLAG({name, featureState}));

/** For code that can't return effects. The use of these flags isn't reported. */
export const FeatureFlagServiceInstance = {
  getFeatureState: (flag: FlagName): FeatureState => publicFeatureFlagsApi.getFeatureState(flag).first,
  getIsFeatureFlagEnabled: (flag: FlagName): boolean => getIsFeatureFlagEnabled(flag).enabled,
  getFeatureFlagParamValue: (param: FlagParam): string | null => getFeatureFlagParamValue(param).paramValue,
  refetch: async (): Promise<void> => {
    const handle = getHandle();
    handle.syncDispatch(makeRefetchMsg());
    await waitUntil(handle, state => !isFetching(state));
  },
  dispose: (): void => {},
};

export const makeSharedFeatureFlags = (flags: FlagsSpawnFlags) => ({
  id: 'shared-feature-flags',
  run: async (resolve: () => void, reject: (error: unknown) => void): Promise<void> => {
    const [, handle] = spawnFeatureFlags(flags);
    if (handle.state.get().type === EFeatureFlagsStateType.ERROR) handle.syncDispatch(makeRefetchMsg());
    const state = await waitUntil(handle, current => !isFetching(current));
    if (state.type === EFeatureFlagsStateType.READY) {
      resolve();
      return;
    }
    const cause = state.type === EFeatureFlagsStateType.ERROR ? state.data.error : undefined;
    reject(Object.assign(new Error(`couldn't make feature flags: ${state.type}`), {cause}));
  },
});
