import {makeNavigateEffect} from '@lmco/smodule-navigation';
import type {OrderAssemblyParams} from './ids';
import {ORDER_ASSEMBLY_SCREEN} from './ids';

/** Opens the list of a shipment's products, which shows what was assembled, replaced or out of stock. */
export const openOrderAssembly = (params: OrderAssemblyParams) =>
  makeNavigateEffect({name: ORDER_ASSEMBLY_SCREEN, params});
