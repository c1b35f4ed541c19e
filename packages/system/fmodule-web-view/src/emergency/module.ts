import {defineModule, type Env, next} from '@lmco/core-runtime';

export type EmergencyState = {readonly source: {readonly uri: string}};

export const moduleDefinition = defineModule({
  id: 'fmodule-emergency-web-view',
  init: ({config}: Env) => next({source: {uri: config.LINK_HOST}}),
  update: (_, state) => next(state),
});
