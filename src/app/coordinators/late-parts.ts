import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {e, regEffect, runAfterLateFeatures} from '@lmco/core-runtime';
import {comboEntrypoint} from '@lmco/fmodule-business-lunch';
import {restaurantsList, SHELF_FLAGS} from '@lmco/fmodule-restaurants';
import type {SpawnExtra} from '@lmco/smodule-store-screen-bootstrap';
import {regStoreScreenSubmodule} from '@lmco/smodule-store-screen-bootstrap';

// The main screen starts its sections before the late features have loaded. These two sections are below the
// visible part, so they wait for the features instead of requesting them early.
const PARTS = {
  comboLunch: {
    moduleId: comboEntrypoint.moduleId,
    spawn: () => comboEntrypoint.spawn({source: 'main_page'}),
  },
  restaurants: {
    moduleId: restaurantsList.moduleId,
    spawn: () => restaurantsList.spawn({...SHELF_FLAGS, isOffersOnly: true}),
  },
} as const;

type Start = {
  readonly part: keyof typeof PARTS;
  readonly resultMsg: AnswerType<SpawnAnswer<SpawnExtra>>;
  readonly extra: SpawnExtra;
};

const effects = e.effects({start: e.payload<Start>()}, 'coordinators/late-parts');

regStoreScreenSubmodule('comboLunch', {
  shouldSpawn: ({isBusinessLunchEnabled}) => isBusinessLunchEnabled,
  spawn: ({resultMsg, extra}) => effects.start({part: 'comboLunch', resultMsg, extra}),
});

regStoreScreenSubmodule('restaurants', {
  spawn: ({resultMsg, extra}) => effects.start({part: 'restaurants', resultMsg, extra}),
});

regEffect(effects.start, async ({data: {part, resultMsg, extra}}, dispatch) => {
  await new Promise<void>(runAfterLateFeatures);
  const {moduleId, spawn} = PARTS[part];
  const answer = await spawn().then(
    ([instanceId]): SpawnAnswer<SpawnExtra> => ({ok: true, instanceId, extra}),
    (): SpawnAnswer<SpawnExtra> => ({ok: false, moduleId, extra}),
  );
  dispatch({type: resultMsg, data: answer});
});
