import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderAssembly: {
          title: 'Состав заказа',
          sections: {
            replaced: 'Заменили',
            canceled: 'Не\u00a0нашлось',
            assembled: 'Собрали',
            pending: 'Ещё собираем',
          },
          notCharged: 'Платить за\u00a0это не\u00a0нужно',
          insteadOf: 'Вместо: {{name}}',
          price: '{{total}}\u00a0₽',
          empty: 'В\u00a0этом заказе ничего нет',
          failed: 'Не получилось загрузить состав заказа',
          addGoods: 'Добавить товары в\u00a0заказ',
          accessibility: {back: 'Вернуться на предыдущий экран', gone: 'нет в\u00a0заказе'},
        },
      },
    },
  },
  'orderAssembly',
);
