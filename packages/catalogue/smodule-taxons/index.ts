export {catalogAddress, taxonAddress} from './src/address';
export {
  getTaxonsEntry,
  getTaxonsHolderState,
  makeSharedTaxons,
  publicApi,
} from './src/api';
export {instId, moduleId, spawnTaxons} from './src/ids';
export {MsgType, makeDisposeCatalog} from './src/messages';
export type {TaxonParams, TaxonToOpen} from './src/navigation';
export {
  checkTaxonAge,
  leaveTaxon,
  openCatalog,
  openFoundGoods,
  openTaxon,
  openTaxonAbove,
} from './src/navigation';
export {makeRequestByLabelHandler} from './src/requests';
export type {Category, Department, StoreCatalogType, StoreCatalogue} from './src/server';
export {EStoreCatalogType} from './src/server';
export type {CatalogueAnswer, Coords, TaxonsEntry, TaxonsHolderState, TaxonsKey} from './src/state';
export {
  ETaxonsState,
  getFullTaxonsByStoreId,
  getMainParentTaxon,
  getMainTaxonsList,
  getTaxonByIdFromHolderState,
  getTaxonStateByKey,
  getTaxonsByIdFromHolderState,
} from './src/state';
export {findStoreName} from './src/store-name';
export type {ListedTaxon, Taxon} from './src/taxon';
export {
  collectTaxons,
  convertCategoriesToTaxons,
  convertCategoryToTaxon,
  getAcceptedCategories,
  getIsLeafCategory,
  listTaxons,
} from './src/taxon';
export {createTaxonsHandlers} from './src/taxon-by-id';
