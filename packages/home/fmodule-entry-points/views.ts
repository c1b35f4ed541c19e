export {EntryPointItem} from './src/views/entry-point-item';
export {EntryPointsComponent, LoyaltyEntryPointItem} from './src/views/entry-points';
export {EntryPointsSkeleton} from './src/views/entry-points-skeleton';
