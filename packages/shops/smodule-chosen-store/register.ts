import {regModuleLoader} from '@lmco/core-runtime';
import {dependencies} from '@lmco/utils-views';
import {createDeprecatedApi} from './src/api';
import {_moduleId} from './src/ids';
import type {createStoreUseCase} from './src/store-use-case';

regModuleLoader(_moduleId, () => import('./src/module'));

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly chosenStoreService: ReturnType<typeof createDeprecatedApi>;
    /** There as soon as the choice of a store works. */
    readonly storeUseCase: ReturnType<typeof createStoreUseCase>['storeUseCase'];
  }
}

dependencies.register('chosenStoreService', createDeprecatedApi);
