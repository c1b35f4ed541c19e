import {regModuleLoader} from '@lmco/core-runtime';

// The id must equal moduleId in src/api.ts, which spawnCodePushModule passes.
regModuleLoader('smodule-code-push', () => import('./src/module'));
