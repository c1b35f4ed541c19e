import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomerData} from '@lmco/smodule-auth';
import {publicB2BCompanyContactsApi} from './src/api';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regCustomerData({clear: publicB2BCompanyContactsApi.resetState});
