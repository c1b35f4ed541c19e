import {regModuleLoader} from '@lmco/core-runtime';
import {regBankPayCheck} from '@lmco/smodule-payments';
import {regLinkLoader} from '@lmco/smodule-root';
import {publicOlvaPayApi} from './src/api';
import {moduleId} from './src/ids';
import {LINK_KINDS} from './src/kinds';

regModuleLoader(moduleId, () => import('./src/module'));
regLinkLoader(LINK_KINDS, async () => (await import('./src/deeplink')).handleDeeplinks);
regBankPayCheck(publicOlvaPayApi.checkOPayAvailable);
