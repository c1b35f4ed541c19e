import {regModuleLoader} from '@lmco/core-runtime';
import {registerScreens, transparentScreenOptions} from '@lmco/smodule-navigation';
import {
  MODAL_DRUG_PICKUP_STORE_SELECT,
  MODAL_PHARMACY_LOSSES,
  MODAL_PRESCRIPTION_DRUG_WARNING,
  moduleId,
} from './src/ids';

regModuleLoader(moduleId, () => import('./src/module'));

registerScreens('RootStack', [
  {
    name: MODAL_DRUG_PICKUP_STORE_SELECT,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalDrugAlertPickUpStore, t} = await import('./src/views/pickup-alert');
      return {default: ModalDrugAlertPickUpStore, title: t('modalPickup.title')};
    },
  },
  {
    name: MODAL_PRESCRIPTION_DRUG_WARNING,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalPrescriptionDeliveryWarning, t} = await import('./src/views/delivery-warning');
      return {default: ModalPrescriptionDeliveryWarning, title: t('modalDeliveryWarning.title')};
    },
  },
  {
    name: MODAL_PHARMACY_LOSSES,
    options: transparentScreenOptions,
    load: async () => {
      const {ModalPharmacyLosses, t} = await import('./src/views/pharmacy-losses');
      return {default: ModalPharmacyLosses, title: t('modalLosses.title')};
    },
  },
]);
