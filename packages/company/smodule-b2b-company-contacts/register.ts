import {regModuleLoader} from '@lmco/core-runtime';
import {regCustomersOwn} from '@lmco/smodule-auth';
import {publicB2BCompanyContactsApi} from './src/api';
import {moduleId} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
regCustomersOwn({forget: publicB2BCompanyContactsApi.resetState});
