export type {PersonalProductsFlags} from './src/ids';
export {definitionId, personalProducts, whiteListDepartmentTypes} from './src/ids';
export type {PersonalProductsAnswer} from './src/server';
export {PersonalProductsHttpSchema} from './src/server';
