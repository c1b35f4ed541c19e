export {ChipsRetailer} from './src/chips/ids';
export {Item, ItemSkeleton} from './src/chips/views/item';
export {SearchCategoryTabBar} from './src/chips/views/search-category-tab-bar';
export {LockedSearchHeader} from './src/views/locked-header';
export {Search} from './src/views/search';
export {SearchHeader} from './src/views/search-header';
export {SearchScreen} from './src/views/search-screen';
export {SpellcheckHint} from './src/views/spellcheck-hint';
export {useNavigateToSearch} from './src/views/use-navigate-to-search';
