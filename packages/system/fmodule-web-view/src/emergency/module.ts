import {type Env, next} from '@lmco/core-runtime';
import {emergencyWebView} from '../ids';

export type EmergencyState = {readonly source: {readonly uri: string}};

export const moduleDefinition = emergencyWebView.define({
  init: ({config}: Env) => next({source: {uri: config.LINK_HOST}}),
  update: (_, state) => next(state),
});
