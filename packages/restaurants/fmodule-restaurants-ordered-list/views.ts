export {OrderedShelf, OrderedShelfConnect} from './src/views/ordered-shelf';
export {OrderedShelfSkeleton} from './src/views/ordered-shelf-skeleton';
