import {regProfileSection} from '@lmco/fmodule-profile';
import {
  ADDRESS_DETAILS_SCREEN,
  ADDRESS_LIST_SCREEN,
  accountAddresses,
  LOSE_STORE_MODAL,
  LOSSES_ON_CHECKOUT_MODAL,
} from '@lmco/smodule-account-addresses';
import {EAddressSource} from '@lmco/smodule-analytics';
import {
  makeNavigateEffect,
  modalScreenOptions,
  registerScreens,
  transparentScreenOptions,
} from '@lmco/smodule-navigation';

const load = async () => {
  // The screens render the state of the service module, so it must run first.
  const [screens] = await Promise.all([import('./src/views/screens'), accountAddresses.spawn()]);
  return screens;
};

registerScreens('RootStack', [
  {
    name: ADDRESS_LIST_SCREEN,
    address: {path: 'profile/addresses', read: () => ({})},
    load: async () => {
      const {AddressListScreen, t} = await load();
      return {default: AddressListScreen, title: t('title')};
    },
  },
  {
    name: ADDRESS_DETAILS_SCREEN,
    options: modalScreenOptions,
    load: async () => {
      const {AddressDetailsScreen, t} = await load();
      return {default: AddressDetailsScreen, title: t('details.title')};
    },
  },
  {
    name: LOSE_STORE_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: LOSE_STORE_MODAL},
    load: async () => {
      const {LoseStoreWarningModal, t} = await load();
      return {default: LoseStoreWarningModal, title: t('addressChanged')};
    },
  },
  {
    name: LOSSES_ON_CHECKOUT_MODAL,
    options: transparentScreenOptions,
    initialParams: {screenTestID: LOSSES_ON_CHECKOUT_MODAL},
    load: async () => {
      const {LossesOnCheckoutModal, t} = await load();
      return {default: LossesOnCheckoutModal, title: t('addressChanged')};
    },
  },
]);

regProfileSection('yourAddresses', {
  open: () =>
    makeNavigateEffect({
      name: ADDRESS_LIST_SCREEN,
      params: {analyticsParams: {source: EAddressSource.profile}},
    }),
});
