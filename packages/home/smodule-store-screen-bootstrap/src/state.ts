import type {AnswerType} from '@lmco/core-runtime';
import type {SpawnConditions, SpawnResult, SubmoduleName} from './submodules';
import {findSubmodule, SUBMODULES} from './submodules';

/** A screen that is waiting for one of its parts. */
export type SpawnResultRequest = {
  readonly module: SubmoduleName;
  readonly instanceId: string;
  readonly resultMsg: AnswerType<{readonly spawnResult: SpawnResult}>;
};

type Submodules = Readonly<Record<SubmoduleName, SpawnResult | null>>;

export type Data = Submodules &
  SpawnConditions & {
    readonly currentAddress: string | null;
    readonly invokersQueue: readonly SpawnResultRequest[];
    /** Instances for previous addresses. Screens still show them until the new ones have started. */
    readonly outdatedInstanceIds: readonly string[];
  };

export type StateType = {readonly type: 'INITIAL' | 'INITIALIZING' | 'READY'; readonly data: Data};

export const UNINITIALIZED_SUBMODULES_MAP = Object.fromEntries(
  SUBMODULES.map(name => [name, null]),
) as Submodules;

export const makeInitialState = (conditions: SpawnConditions): StateType => ({
  type: 'INITIAL',
  data: {
    currentAddress: null,
    invokersQueue: [],
    outdatedInstanceIds: [],
    ...conditions,
    ...UNINITIALIZED_SUBMODULES_MAP,
  },
});

const isMissing = (data: Data, name: SubmoduleName): boolean =>
  data[name] === null && findSubmodule(name, data) !== undefined;

export const hasInitializedAllModules = ({type, data}: StateType): boolean =>
  type === 'READY' || (type === 'INITIALIZING' && !SUBMODULES.some(name => isMissing(data, name)));

const markReadyIfComplete = (state: StateType): StateType =>
  hasInitializedAllModules(state) ? {type: 'READY', data: state.data} : state;

const getInstanceIds = (data: Data): readonly string[] =>
  SUBMODULES.flatMap(name => {
    const result = data[name];
    return result?.ok ? result.success.instanceId : [];
  });

/** Starts again for an address. Screens that are waiting get the parts for this one. */
export const startInitializing = ({data}: StateType, addressKey: string): StateType =>
  markReadyIfComplete({
    type: 'INITIALIZING',
    data: {
      isBusinessLunchEnabled: data.isBusinessLunchEnabled,
      currentAddress: addressKey,
      invokersQueue: data.invokersQueue,
      outdatedInstanceIds: [...data.outdatedInstanceIds, ...getInstanceIds(data)],
      ...UNINITIALIZED_SUBMODULES_MAP,
    },
  });

export const moduleInitialized = (
  state: StateType,
  name: SubmoduleName,
  spawnResult: SpawnResult,
): StateType =>
  markReadyIfComplete({
    type: state.type,
    data: {
      ...state.data,
      [name]: spawnResult,
      invokersQueue: state.data.invokersQueue.filter(({module}) => module !== name),
    },
  });
