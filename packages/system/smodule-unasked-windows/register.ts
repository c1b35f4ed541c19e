import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {unaskedWindows} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(unaskedWindows.moduleId, () => import('./src/module'));
regCustomersOwn({keys: [], forget: () => unaskedWindows.send(msgs.customerLeft())});
