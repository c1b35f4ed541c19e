// Must run first: it removes the bank's sign-in code from the page's URL, because that code gives access to
// the account.
import './src/client/bank-page';
import './src/screens';
import {regEffectLoader, regModuleLoader} from '@lmco/core-runtime';
import {regLoginProviders} from '@lmco/fmodule-authorization';
import {regLinkLoader} from '@lmco/smodule-root';
import {loginProviders} from './src/api';
import {EFFECTS, MODULE_IDS} from './src/ids';

const load = () => import('./src/modules');

for (const id of Object.values(MODULE_IDS)) regModuleLoader(id, load);
for (const effect of EFFECTS) regEffectLoader(effect, load);

regLinkLoader(['olva_id_auto'], async () => (await import('./src/auto/deeplink')).handleDeeplinks);

regLoginProviders(loginProviders);
