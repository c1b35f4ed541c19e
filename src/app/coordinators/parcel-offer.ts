import {regEffect, runAfterLateFeatures} from '@lmco/core-runtime';
import {availabilityEffects, daas, daasMsgs} from '@lmco/smodule-daas-select-address';

// The main screen asks whether parcels are available before the late features have loaded. The answer waits
// for the features instead of requesting them early.
regEffect(availabilityEffects.listen, async ({data}) => {
  await new Promise<void>(runAfterLateFeatures);
  await daas.spawn();
  daas.dispatch(daasMsgs.addListener(data));
});
