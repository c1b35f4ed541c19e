import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {OrderAssemblyParams} from './ids';
import {ORDER_ASSEMBLY_SCREEN} from './ids';

/** Shows what was collected for a shipment, what was replaced and what was sold out. */
export const openOrderAssembly = (params: OrderAssemblyParams) =>
  makeNavigateEffect({name: ORDER_ASSEMBLY_SCREEN, params});
