import {shelves} from './src/api';

export type {ShelfHeaderProps} from './src/shelf-header';
export {ShelfHeader} from './src/shelf-header';

/** What views of the main page say to its shelves. */
export const useShelvesModule = () => shelves;
