/*
 * Registers loaders for the module and its links, so that their code is imported on demand.
 */
import {regModuleLoader} from '@lmco/core-runtime';
import {regLinkLoader} from '@lmco/smodule-root';
import {moduleId, PROMO_CODE_LINK} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));
// Either sign is enough: the first path fragment, or a non-empty `promotionCode` on any path.
regLinkLoader(
  ({pathFragments: [kind], query}) => kind === PROMO_CODE_LINK || Boolean(query.promotionCode),
  async () => (await import('./src/deeplink')).deeplinkHandler,
);
