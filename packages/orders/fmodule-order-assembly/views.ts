export {AssemblyItemWrapper, AssemblyListFooter, NewAssemblyListSkeleton} from './src/views/list-parts';
export {useNavigateToOrderAssemblyScreen} from './src/views/use-navigate';
export {useShipmentAssemblyItems} from './src/views/use-shipment-assembly-items';
