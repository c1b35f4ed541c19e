import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {MODAL_ASSEMBLY_AND_DELIVERY, MODAL_ASSEMBLY_COST_INFO} from './src/ids';

registerScreens('CheckoutStack', [
  {
    name: MODAL_ASSEMBLY_AND_DELIVERY,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalAssemblyAndDelivery, t} = await import('./src/views/modal-assembly-and-delivery');
      return {default: ModalAssemblyAndDelivery, title: t('title')};
    },
  },
  {
    name: MODAL_ASSEMBLY_COST_INFO,
    options: transparentScreenOptions,
    load: async () => {
      const {AssemblyCostInfoModal, assembly} = await import('./src/views/assembly-cost-info-modal');
      return {default: AssemblyCostInfoModal, title: assembly('title')};
    },
  },
]);
