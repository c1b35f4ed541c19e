export {EmptyListView} from './src/views/empty-list-view';
export {RepresentativeCard} from './src/views/representative-card';
export {
  SearchRepresentatives,
  SearchRepresentativesList,
  SearchRepresentativesWithoutMainList,
} from './src/views/search-representatives';
