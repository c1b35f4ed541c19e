import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        howItWorks: {
          title: 'Как забрать заказ',
          collect: {
            title: 'Дождитесь сообщения',
            before: 'Когда заказ будет готов, ',
            bold: 'мы\u00a0вам напишем',
            after: '. Раньше приходить не\u00a0нужно',
          },
          take: {
            title: 'Назовите номер заказа',
            before: 'Найдите на\u00a0месте ',
            bold: 'зону выдачи',
            after: ' или подойдите к\u00a0кассе: там подскажут',
          },
          findZones: 'Как найти зону выдачи',
          understood: 'Понятно',
        },
      },
    },
  },
  'howItWorks',
);
