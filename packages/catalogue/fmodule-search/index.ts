export type {SearchParams} from './src/ids';
export {definitionId} from './src/ids';
export {
  handleOpenCartPressed,
  navigateToSearchScreenHandler,
  navigateToSearchUpdater,
  openSearch,
} from './src/openers';
