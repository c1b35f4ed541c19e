import type {AnswerType, SpawnAnswer} from '@lmco/core-runtime';
import {e, regEffect, runAfterLateFeatures} from '@lmco/core-runtime';
import {startHeroBanner} from '@lmco/fmodule-ads';
import type {SpawnExtra} from '@lmco/smodule-store-screen-bootstrap';
import {regStoreScreenSubmodule} from '@lmco/smodule-store-screen-bootstrap';

type Start = {readonly resultMsg: AnswerType<SpawnAnswer<SpawnExtra>>; readonly extra: SpawnExtra};

const effects = e.effects({start: e.payload<Start>()}, 'coordinators/hero-banner');

regStoreScreenSubmodule('heroBanner', {
  spawn: ({resultMsg, extra}) => effects.start({resultMsg, extra}),
});

// Ads are loaded only after the customer sees the main content.
regEffect(effects.start, async ({data: {resultMsg, extra}}, dispatch) => {
  await new Promise<void>(runAfterLateFeatures);
  dispatch({type: resultMsg, data: await startHeroBanner(extra)});
});
