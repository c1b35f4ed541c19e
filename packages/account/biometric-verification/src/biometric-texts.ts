import {generateTranslation} from '@lmco/core-translation';

export const biometric = generateTranslation(
  {
    ru: {
      translation: {
        biometric: {
          infoModal: {
            title: 'Экран',
            subtitle: 'Подзаголовок',
            runBiometryProcess: 'Пройти боиометрию',
            runAgain: 'Пройти заново',
          },
          titleEsia: 'Экран вебвью',
          accessibility: {infoModal: {close: 'Закрыть'}},
        },
      },
    },
  },
  'biometric',
);
