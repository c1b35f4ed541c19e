export {openOrderAssembly} from './src/api';
export {createShipmentAssemblyContainer, shipmentAssemblyHandlers} from './src/assembly-items';
export type {OrderAssemblyParams} from './src/ids';
export {ORDER_ASSEMBLY_SCREEN} from './src/ids';
export {shipmentStateSchema} from './src/server';
