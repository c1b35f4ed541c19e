import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {keepTrying} from '@lmco/core-utils';
import {dependencies} from '@lmco/utils-views';
import {createDeprecatedApi} from './src/api';
import {EFFECTS} from './src/effects';
import {_moduleId} from './src/ids';

regModuleLoader(_moduleId, () => keepTrying(() => import('./src/module')));
regEffectLoader(EFFECTS, () => keepTrying(() => import('./src/handlers')));

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly chosenStoreService: ReturnType<typeof createDeprecatedApi>;
  }
}

dependencies.register('chosenStoreService', createDeprecatedApi);
