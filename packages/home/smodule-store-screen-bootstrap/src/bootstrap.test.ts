import type {AnswerType, Effects, SpawnAnswer} from '@lmco/core-runtime';
import {
  defineModule,
  getSupervisor,
  multiModule,
  regModuleDefinition,
  stateProvider,
} from '@lmco/core-runtime';
import {beforeEach, expect, it} from 'vitest';
import {publicStoreScreenBootstrapApi as api} from './api';
import {bootstrap} from './messages';
import {makeInitialState} from './state';
import type {SpawnExtra, SpawnResult, SubmoduleName} from './submodules';
import {regStoreScreenSubmodule} from './submodules';
import {update} from './update';

type Start = {resultMsg: AnswerType<SpawnAnswer<SpawnExtra>>; extra: SpawnExtra};

const part = multiModule<never, null, {readonly name: string}>('part');
regModuleDefinition(
  part.define({init: () => [null, []] as never, update: (_, state) => [state, []] as never}),
);

/** Starts that wait until a test releases them, in any order. */
let starts: (() => void)[] = [];

const makeHeldSubmodule = (name: SubmoduleName) => ({
  spawn: ({resultMsg, extra}: Start): Effects =>
    ((dispatch: (message: unknown) => void) =>
      starts.push(() => {
        const [instanceId] = getSupervisor().spawn(part.moduleId, {name});
        dispatch({type: resultMsg, data: {ok: true, instanceId, extra}});
      })) as never,
});
regStoreScreenSubmodule('widgets', makeHeldSubmodule('widgets'));
regStoreScreenSubmodule('restaurants', makeHeldSubmodule('restaurants'));
regStoreScreenSubmodule('comboLunch', {
  ...makeHeldSubmodule('comboLunch'),
  shouldSpawn: ({isBusinessLunchEnabled}) => isBusinessLunchEnabled,
});

type Told = {readonly page: string; readonly spawnResult: SpawnResult};
let answers: Told[] = [];

const pages = defineModule({
  id: 'page',
  init: () => [null, []] as never,
  update: (message: {data: {spawnResult: SpawnResult}}, state: null, {id}) => {
    answers.push({page: id, spawnResult: message.data.spawnResult});
    return [state, []] as never;
  },
});

const openPage = () => getSupervisor().spawn(pages)[0];
const run = ({data}: ReturnType<typeof api.loadForShippingAddress>) =>
  getSupervisor().dispatch(data.id, data.msg);
const requestPart = (instanceId: string, module: SubmoduleName) =>
  run(api.getModuleSpawnResult({module, instanceId, resultMsg: 'answer' as never}));
const openAddress = (lat: number) =>
  run(api.loadForShippingAddress({lat, lon: 37, city: 'Омск', street: 'Мира', building: '1'}));
const finishStarts = (...which: number[]) => {
  for (const index of which) starts[index]?.();
};
const running = () =>
  getSupervisor()
    .getModules()
    .filter(({id}) => id.startsWith(part.moduleId)).length;
const stateType = () => bootstrap.read(stateProvider)?.type;

beforeEach(() => {
  for (const {dispose} of getSupervisor().getModules()) dispose();
  starts = [];
  answers = [];
  regModuleDefinition(
    bootstrap.define({
      init: () => [makeInitialState({isBusinessLunchEnabled: false}), []] as never,
      update,
    }),
  );
  bootstrap.spawn();
});

it('answers every request once, whether the part starts before or after it', () => {
  const [first, second] = [openPage(), openPage()];
  requestPart(first, 'widgets');
  openAddress(55);
  requestPart(second, 'widgets');
  requestPart(first, 'comboLunch');
  requestPart(first, 'heroBanner');
  expect(answers.map(({spawnResult}) => spawnResult.ok)).toEqual([false, false]);
  finishStarts(0, 1);
  expect(answers.slice(2).map(({page}) => page)).toEqual([first, second]);
  expect(answers[2]?.spawnResult).toEqual(answers[3]?.spawnResult);
  expect(stateType()).toBe('READY');
  requestPart(second, 'restaurants');
  expect(answers).toHaveLength(5);
});

it.each([
  ['in order', [0, 1, 2, 3]],
  ['the newer address first', [2, 3, 0, 1]],
  ['mixed', [1, 2, 0, 3]],
])('keeps one set of parts if the address changes while they start: %s', (_, order) => {
  const page = openPage();
  openAddress(55);
  openAddress(55);
  expect(starts).toHaveLength(2);
  openAddress(56);
  requestPart(page, 'widgets');
  finishStarts(...order);
  expect([running(), stateType(), answers.length]).toEqual([2, 'READY', 1]);
  const result = answers[0]?.spawnResult;
  expect(result?.ok && getSupervisor().getModule(result.success.instanceId)).toBeTruthy();
});

it('keeps the parts of the previous address until all new ones have started', () => {
  openAddress(55);
  finishStarts(0, 1);
  openAddress(56);
  finishStarts(2);
  expect(running()).toBe(3);
  finishStarts(3);
  expect(running()).toBe(2);
});
