import {regModuleLoader} from '@lmco/core-runtime';
import {regLinkLoader} from '@lmco/smodule-root';
import {categoryLink, multiretailerCatalog} from './src/ids';

regModuleLoader(multiretailerCatalog.moduleId, () => import('./src/catalog/module'));
regModuleLoader(categoryLink.moduleId, () => import('./src/link/module'));
regLinkLoader(
  ['ght_crosscategory_landing'],
  async () => (await import('./src/link/deeplink')).categoryLinkHandler,
);
