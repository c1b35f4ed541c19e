import {afterFeatures, regEffect} from '@lmco/core-runtime';
import {availabilityEffects, daas, daasMsgs} from '@lmco/smodule-daas-select-address';

// The main page offers parcels where there are any. It asks before all features are there, and mustn't fetch them.
regEffect(availabilityEffects.listen, async ({data}) => {
  await new Promise<void>(afterFeatures);
  await daas.spawn();
  daas.dispatch(daasMsgs.addListener(data));
});
