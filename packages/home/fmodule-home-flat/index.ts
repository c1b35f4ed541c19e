export type {Flags as HomeFlatFlags} from './src/ids';
export {definitionId, HOME_FLAT_TAXONS_MODAL} from './src/ids';
export type {ListItem, Taxon} from './src/state';
