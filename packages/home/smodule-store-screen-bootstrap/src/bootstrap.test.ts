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

const hold = (name: SubmoduleName) => ({
  spawn: ({resultMsg, extra}: Start): Effects =>
    ((dispatch: (message: unknown) => void) =>
      starts.push(() => {
        const [instanceId] = getSupervisor().spawn(part.moduleId, {name});
        dispatch({type: resultMsg, data: {ok: true, instanceId, extra}});
      })) as never,
});
regStoreScreenSubmodule('widgets', hold('widgets'));
regStoreScreenSubmodule('restaurants', hold('restaurants'));
regStoreScreenSubmodule('comboLunch', {
  ...hold('comboLunch'),
  shouldSpawn: ({isBusinessLunchEnabled}) => isBusinessLunchEnabled,
});

type Told = {readonly page: string; readonly spawnResult: SpawnResult};
let told: Told[] = [];

const pages = defineModule({
  id: 'page',
  init: () => [null, []] as never,
  update: (message: {data: {spawnResult: SpawnResult}}, state: null, {id}) => {
    told.push({page: id, spawnResult: message.data.spawnResult});
    return [state, []] as never;
  },
});

const openPage = () => getSupervisor().spawn(pages)[0];
const run = ({data}: ReturnType<typeof api.loadForShippingAddress>) =>
  getSupervisor().dispatch(data.id, data.msg);
const ask = (instanceId: string, module: SubmoduleName) =>
  run(api.getModuleSpawnResult({module, instanceId, resultMsg: 'answer' as never}));
const goTo = (lat: number) =>
  run(api.loadForShippingAddress({lat, lon: 37, city: 'Омск', street: 'Мира', building: '1'}));
const letGo = (...which: number[]) => {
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
  told = [];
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
  ask(first, 'widgets');
  goTo(55);
  ask(second, 'widgets');
  ask(first, 'comboLunch');
  ask(first, 'heroBanner');
  expect(told.map(({spawnResult}) => spawnResult.ok)).toEqual([false, false]);
  letGo(0, 1);
  expect(told.slice(2).map(({page}) => page)).toEqual([first, second]);
  expect(told[2]?.spawnResult).toEqual(told[3]?.spawnResult);
  expect(stateType()).toBe('READY');
  ask(second, 'restaurants');
  expect(told).toHaveLength(5);
});

it.each([
  ['in order', [0, 1, 2, 3]],
  ['the newer address first', [2, 3, 0, 1]],
  ['mixed', [1, 2, 0, 3]],
])('keeps one set of parts if the address changes while they start: %s', (_, order) => {
  const page = openPage();
  goTo(55);
  goTo(55);
  expect(starts).toHaveLength(2);
  goTo(56);
  ask(page, 'widgets');
  letGo(...order);
  expect([running(), stateType(), told.length]).toEqual([2, 'READY', 1]);
  const result = told[0]?.spawnResult;
  expect(result?.ok && getSupervisor().getModule(result.success.instanceId)).toBeTruthy();
});

it('keeps the parts of the previous address until all new ones have started', () => {
  goTo(55);
  letGo(0, 1);
  goTo(56);
  letGo(2);
  expect(running()).toBe(3);
  letGo(3);
  expect(running()).toBe(2);
});
