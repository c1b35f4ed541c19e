import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {afterFeatures, e, regEffect} from '@lmco/core-runtime';
import {comboEntrypoint} from '@lmco/fmodule-business-lunch';
import type {SpawnExtra} from '@lmco/smodule-store-screen-bootstrap';
import {regStoreScreenSubmodule} from '@lmco/smodule-store-screen-bootstrap';

type Start = {readonly resultMsg: AnswerType<SpawnAnswer<SpawnExtra>>; readonly extra: SpawnExtra};

const effects = e.effects({start: e.payload<Start>()}, 'coordinators/lunch-shelf');

// The main page is asked for its parts before all features are there, and waits for none of them. This one stands far
// below: it mustn't fetch them before the customer has something to look at.
regStoreScreenSubmodule('comboLunch', {
  shouldSpawn: ({isBusinessLunchEnabled}) => isBusinessLunchEnabled,
  spawn: ({resultMsg, extra}) => effects.start({resultMsg, extra}),
});

regEffect(effects.start, async ({data: {resultMsg, extra}}, dispatch) => {
  await new Promise<void>(afterFeatures);
  const {moduleId} = comboEntrypoint;
  const answer = await comboEntrypoint.spawn({source: 'main_page'}).then(
    ([instanceId]): SpawnAnswer<SpawnExtra> => ({ok: true, instanceId, extra}),
    (): SpawnAnswer<SpawnExtra> => ({ok: false, moduleId, extra}),
  );
  dispatch({type: resultMsg, data: answer});
});
