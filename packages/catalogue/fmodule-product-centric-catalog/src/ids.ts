import {multiretailerCatalog} from '@lmco/fmodule-multiretailer-catalog';

/** This package only has the views. The module is that of the catalogue of all stores of a kind. */
export const definitionId = multiretailerCatalog.moduleId;
