import {regModuleLoader} from '@lmco/core-runtime';
import {regStoreScreenSubmodule} from '@lmco/smodule-store-screen-bootstrap';
import {spawnWidgetsOnStoreScreen} from './src/api';
import {widgets} from './src/ids';

regModuleLoader(widgets.moduleId, () => import('./src/module'));

regStoreScreenSubmodule('widgets', {
  spawn: ({resultMsg, extra}) => spawnWidgetsOnStoreScreen(resultMsg, extra),
});
