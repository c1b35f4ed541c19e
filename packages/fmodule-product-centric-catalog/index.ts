export {multiretailerCatalog} from '@lmco/fmodule-multiretailer-catalog';
export {definitionId} from './src/ids';
