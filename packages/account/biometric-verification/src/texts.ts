import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        tutorialScreen: {
          default: {
            title: 'Доставим, если у вас есть биометрия. \nПо ней проверяем возраст',
            confirmationHint:
              'Подойдёт стандартная и подтверждённая. Зарегистрировать можно на\u00a0Госуслугах.',
            pickupHint: 'Заказать энергетики без биометрии можно с\u00a0самовывозом',
            buttonsTitles: {main: 'Продолжить', secondary: 'Заказать с самовывозом'},
          },
          checkout: {
            title: 'Биометрия нужна, чтобы подтвердить возраст',
            steps: {
              first: {text: '1. Откройте ', link: 'Госуслуги.'},
              second: '2. Пройдите проверку и дайте нужные доступы.',
              third: '3. Вернитесь к заказу и покажите лицо в камеру перед\u00a0оплатой и получением заказа',
            },
            hint: 'Мы не храним ваши данные —\u00a0всё остаётся на\u00a0Госуслугах',
            buttonsTitles: {main: 'Открыть Госуслуги', secondary: 'Заказать с самовывозом'},
          },
        },
      },
    },
  },
  'tutorialScreen',
);
