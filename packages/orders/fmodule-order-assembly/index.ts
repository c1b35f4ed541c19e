export {openOrderAssembly} from './src/api';
export {createShipmentAssemblyContainer, shipmentAssemblyHandlers} from './src/assembly-items';
export {ORDER_ASSEMBLY_SCREEN} from './src/ids';
export {shipmentStateSchema} from './src/server';
