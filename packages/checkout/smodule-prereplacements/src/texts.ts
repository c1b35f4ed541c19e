import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        prereplacements: {
          pricePerUnit: '{{unitPrice}} за 1 {{unit}}',
          selectPreReplacement: 'Выбрать предзамену',
          change: 'Изменить',
          selectedPreReplacement: 'Если закончится, заменим на это',
          dotSeparator: '  •  ',
          lowQuantity: 'Может закончиться',
          preReplacmentItemTootip: 'Это\u00a0цена без\u00a0скидки. Может измениться к моменту сборки',
          badgeState: {assembled: 'Собрали', replacement: 'Заменили', canceled: 'Отменили'},
          price: '{{price}}\u00a0₽',
          unit: {perKilo: 'кг', perItem: 'шт', perPack: 'уп'},
          prescriptionPrefix: 'По рецепту',
          bar: {
            explanation: 'Привезём замену, если товар закончится',
            chosen: 'Если закончится, привезём: {{name}}',
            back: 'Вернуться к\u00a0заказу',
            takeBack: 'Убрать предзамену',
          },
          late: {text: 'Некоторые товары могут закончиться', show: 'Показать'},
          errors: {
            notOpened: 'Не\u00a0получилось открыть список замен. Попробуйте ещё раз',
            notSaved: 'Не\u00a0получилось сохранить предзамену. Попробуйте ещё раз',
            disabled: 'В\u00a0этом магазине нельзя выбрать замену заранее',
          },
          accessibility: {
            logoHint: 'Переход на экран деталей товара',
            lowQuantity: 'Товар может закончиться',
            totalPrice: 'Цена товара {{price}}',
            quantityInCart: 'В корзине {{quantity}}',
            priceForUnit: 'Цена за {{unit}} - {{price}}',
            badge: 'Товар {{action}}',
            replacement: '{{title}} - товар, на который заменили',
            change: 'Изменить предзамену',
            infoButton: 'Кнопка i - информация',
          },
        },
      },
    },
  },
  'prereplacements',
);

export const {t: snippet} = generateTranslation(
  {ru: {translation: {snippetProductList: {count: '{{count}}\u00a0шт'}}}},
  'snippetProductList',
);

export const {t: assembly} = generateTranslation(
  {ru: {translation: {assemblyScreen: {outOfStock: 'Товар закончился в\u00a0магазине'}}}},
  'assemblyScreen',
);
