export {StoriesShelf} from './src/late-shelf';
export {type PagerSlide, StoriesPager, type StoriesPagerProps} from './src/slides/stories-pager';
