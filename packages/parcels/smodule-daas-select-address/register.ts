import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {regLinkLoader} from '@lmco/smodule-root';
import {DAAS_MAIN, daas} from './src/ids';
import {msgs} from './src/messages';

regModuleLoader(daas.moduleId, () => import('./src/module'));
regCustomerData({clear: () => daas.send(msgs.customerLeft())});
regLinkLoader([DAAS_MAIN], async () => (await import('./src/deeplink')).handleDeeplinks);
