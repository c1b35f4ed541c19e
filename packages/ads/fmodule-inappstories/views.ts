export {StoriesShelf} from './src/late-shelf';
export {StoriesPager} from './src/slides/stories-pager';
