import {modalScreenOptions, registerScreens, whiteScreenOptions} from '@lmco/smodule-navigation';
import {CHANGE_PHONE_NUMBER_SCREEN} from './src/ids';

registerScreens('RootStack', {
  name: CHANGE_PHONE_NUMBER_SCREEN,
  options: {...modalScreenOptions, ...whiteScreenOptions},
  initialParams: {screenTestID: CHANGE_PHONE_NUMBER_SCREEN},
  load: async () => {
    const {ChangePhoneModal, t} = await import('./src/views/change-phone-modal');
    return {default: ChangePhoneModal, title: t('title')};
  },
});
