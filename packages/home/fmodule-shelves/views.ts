export {calculateCardHeight, StoreTile as NewStoreBlock} from '@lmco/smodule-stores/views';
export {CollectionShelf} from './src/views/collection-shelf';
export {BusinessLunchShelf} from './src/views/later-shelves';
export type {
  RestaurantsFeedback,
  ShelvesPage,
} from './src/views/page-context';
export {ShelvesPageContext} from './src/views/page-context';
export {ProductShelfSkeleton} from './src/views/product-shelf-skeleton';
export {ShelvesComponent} from './src/views/shelves';
export {ShowAllTile} from './src/views/show-all-tile';
export {ShelvesSkeleton} from './src/views/skeletons';
export {TechInfoBlock} from './src/views/tech-info-block';
