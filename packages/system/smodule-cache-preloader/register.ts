import {regModuleDefinition} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {cachePreloader} from './src/api';
import {msgs} from './src/messages';
import {itemKey} from './src/state';
import {init, update} from './src/update';

regModuleDefinition(cachePreloader.define({init, update}));
// The stored requests tell where the customer lives.
regCustomerData({keys: [itemKey], clear: () => cachePreloader.send(msgs.customerLeft())});
