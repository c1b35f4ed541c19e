import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        map: {
          modal: {
            title: 'Вам уже есть 18?',
            description: {
              show: 'Тогда сможем показать товары в\u00a0этой категории',
              showStores: 'Тогда сможем показать магазины, где можно купить алкоголь',
              cart: 'Тогда сможем добавить в\u00a0корзину этот товар',
              sharedCart: 'Подтвердите свой возраст, чтобы посмотреть товары',
              like: 'Тогда сможем добавить в\u00a0любимые товары этой категории',
              checkout: 'Тогда сможем оформить заказ с\u00a0товарами в\u00a0этой\u00a0категории',
              repeatOrder: 'Тогда получится повторить заказ с\u00a0алкоголем',
              order: 'Тогда мы сможем показать товары из\u00a0прошлого заказа',
            },
            policyText: 'Продолжая, вы соглашаетесь [link]с условиями резерва[/link]',
            buttonText: {confirm: 'Да'},
          },
        },
      },
    },
  },
  'map',
);
