export {EntryPointItem} from './src/views/entry-point-item';
export {EntryPointsComponent, LoyaltyEntryPointItem} from './src/views/entry-points';
