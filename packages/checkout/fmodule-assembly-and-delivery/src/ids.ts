import type {NoParams} from '@lmco/smodule-navigation';

export const MODAL_ASSEMBLY_AND_DELIVERY = 'ModalAssemblyAndDelivery';
export const MODAL_ASSEMBLY_COST_INFO = 'MODAL_ASSEMBLY_COST_INFO';

export type AssemblyAndDeliveryFlags = {
  /** All shipments of the order. */
  readonly shipmentNumbers: readonly string[];
  /** Restaurants pack the goods, stores pick them. */
  readonly isPacked: boolean;
};

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [MODAL_ASSEMBLY_AND_DELIVERY]: {readonly flags: AssemblyAndDeliveryFlags};
    readonly [MODAL_ASSEMBLY_COST_INFO]: NoParams;
  }
}
