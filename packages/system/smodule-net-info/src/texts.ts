import {addResource, generateTranslation, translate} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {ru: {translation: {netInfo: {noConnection: 'Нет соединения с интернетом'}}}},
  'netInfo',
);

// Texts that the whole app uses.
addResource({
  ru: {
    translation: {
      buttons: {refresh: 'Обновить'},
      errors: {
        titleNoInternet: 'Что-то не так с интернетом',
        noInternet: 'Попробуйте проверить подключение\nи обновить страницу',
      },
    },
  },
});

export const getPageTexts = () => ({
  title: translate('errors.titleNoInternet'),
  description: translate('errors.noInternet'),
  buttonText: translate('buttons.refresh'),
});
