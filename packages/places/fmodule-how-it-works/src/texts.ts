import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        howItWorks: {
          title: 'Как забрать заказ',
          collect: {
            title: 'Дождитесь сообщения',
            before: 'Магазин соберёт заказ и\u00a0',
            bold: 'напишет, что всё готово',
            after: '. Раньше приходить не\u00a0нужно',
          },
          take: {
            title: 'Назовите номер заказа',
            before: 'Найдите в\u00a0магазине ',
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
