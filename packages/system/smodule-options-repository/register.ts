import type {Env} from '@lmco/core-runtime';
import {regEnvFields, regModuleDefinition} from '@lmco/core-runtime';
import {getOptionsFromEnv} from './src/api';
import {moduleDefinition} from './src/module';
import {getOptions} from './src/state';

regModuleDefinition(moduleDefinition);

declare module '@lmco/core-runtime' {
  interface EnvFields {
    /** The id that the server has given this device, for customers who haven't signed in. */
    readonly anonymousId: string | undefined;
  }
}

regEnvFields({
  get anonymousId() {
    const state = getOptionsFromEnv(this as unknown as Env);
    return state && getOptions(state)?.anonymousId;
  },
});
