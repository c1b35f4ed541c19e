export {PersonalProductsFooter, PersonalProductsFooterRedesign} from './src/views/footers';
export {PersonalProductsItem} from './src/views/personal-products-item';
export {PersonalProductsList} from './src/views/personal-products-list';
export {PersonalProductsShelf} from './src/views/personal-products-shelf';
