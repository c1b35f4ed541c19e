/*
 * Routes the navigation effects to the shared `service` and offers the container's route and state
 * as environment fields. Importing it is what registers them.
 */
import {regEffect, regEnvFields} from '@lmco/core-runtime';
import {containerRef} from './src/container';
import {effectMsgs} from './src/effects';
import {service} from './src/service';

regEffect(effectMsgs.navigate, ({data}) => service.navigate(data));
regEffect(effectMsgs.replace, ({data}) => service.replace(data));
regEffect(effectMsgs.reset, ({data}) => service.reset(data));
regEffect(effectMsgs.back, () => service.back());
regEffect(effectMsgs.pop, ({data}) => service.pop(data));

regEnvFields({
  // A plain value here would be read once, at import.
  get currentRoute() {
    return containerRef.getCurrentRoute();
  },
  get navigationRootState() {
    return containerRef.getRootState();
  },
});
