/*
 * Registers a loader that imports the module on demand, and adds chosenStoreService to the typed
 * dependencies through interface merging.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {dependencies} from '@lmco/utils-views';
import {createDeprecatedApi} from './src/api';
import {_moduleId} from './src/ids';

regModuleLoader(_moduleId, () => import('./src/module'));

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly chosenStoreService: ReturnType<typeof createDeprecatedApi>;
  }
}

dependencies.register('chosenStoreService', createDeprecatedApi);
