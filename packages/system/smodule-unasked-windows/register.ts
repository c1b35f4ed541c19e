import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {popUps} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(popUps.moduleId, () => import('./src/module'));
regCustomerData({keys: [], clear: () => popUps.send(msgs.customerLeft())});
