import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {smodulePushNotifications: {defaultChannelName: 'Новости и акции'}}}},
  'smodulePushNotifications',
);
