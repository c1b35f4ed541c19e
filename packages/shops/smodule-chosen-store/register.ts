import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {dependencies} from '@lmco/utils-views';
import {createDeprecatedApi} from './src/api';
import {_moduleId, chosenStore, LAST_STORES_KEY} from './src/ids';
import {msgs} from './src/messages';
import type {createStoreUseCase} from './src/store-use-case';

regModuleLoader(_moduleId, () => import('./src/module'));
regCustomerData({keys: [LAST_STORES_KEY], clear: () => chosenStore.send(msgs.customerSignedOut())});

declare module '@lmco/utils-views' {
  interface Dependencies {
    readonly chosenStoreService: ReturnType<typeof createDeprecatedApi>;
    /** Available as soon as a store can be selected. */
    readonly storeUseCase: ReturnType<typeof createStoreUseCase>['storeUseCase'];
  }
}

dependencies.register('chosenStoreService', createDeprecatedApi);
