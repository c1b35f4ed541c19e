import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        emptyCart: {
          emptyCartTitle: 'В корзине пусто',
          recommendationsEmptyCartTitle: 'Стоит присмотреться',
          emptyCartTabTitle: 'В этой корзине пусто',
          addToCart: 'Купить',
          emptyCartDescription:
            'Выберите что-нибудь из\u00a0магазинов \n или ресторанов, чтобы оформить заказ',
          emptyCartTabDescription:
            'Посмотрите каталог или\u00a0оформите заказ\nс другой корзиной — там уже что-то лежит',
          buttons: {
            navigateToCatalog: 'Заглянуть в каталог',
            addProductsFromTheLastOrder: 'Добавить товары из последнего заказа',
            installmentsActionButtonLabel: 'За покупками',
            chooseStore: 'Выбрать магазин',
            login: 'Войти',
          },
        },
      },
    },
  },
  'emptyCart',
);
