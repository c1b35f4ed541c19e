import {multiretailerCatalog} from '@lmco/fmodule-multiretailer-catalog';

/** The catalogue itself is that of all shops of a kind; this package shows it. */
export const definitionId = multiretailerCatalog.moduleId;
