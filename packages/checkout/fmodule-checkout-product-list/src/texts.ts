import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        checkoutSnippetProductList: {
          titleDefault: 'Состав заказа',
          titleCash: 'Заказ {{index}}. Оплата на\u00a0кассе',
          titleWithNumber: 'Заказ {{index}}',
          subtitle: '{{count}}\u00a0позиция',
          subtitle_0: '{{count}}\u00a0позиция',
          subtitle_1: '{{count}}\u00a0позиции',
          subtitle_2: '{{count}}\u00a0позиций',
          subtitleSecond: '~{{formattedWeight}}\u00a0кг',
          prescriptionPrefix: 'По рецепту',
          productListTitle: 'Состав заказа',
          productListSubtitle: 'Оформление заказа',
          productListTitleWithIndex: 'Состав заказа {{index}}',
          productListButtonTitle: 'Вернуться к\u00a0оформлению',
          banner: 'Некоторых товаров мало. Выберите, что\u00a0привезти, если они закончатся',
          optionsJoinSymbol: ' • ',
        },
      },
    },
  },
  'checkoutSnippetProductList',
);
