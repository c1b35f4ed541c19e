import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        addressMap: {
          title: 'Куда доставить?',
          placeholder: 'Улица и\u00a0дом',
          defining: 'Смотрим, что здесь…',
          submit: 'Доставить сюда',
          toDetails: 'Далее',
          findMe: 'Найти меня',
          typeAddress: 'Ввести адрес',
          retry: 'Попробовать ещё раз',
          nothingHere: 'Здесь нет домов',
          noConnection: 'Не\u00a0получилось узнать адрес',
          refused: 'Не\u00a0знаем, где вы: доступ к\u00a0геопозиции закрыт',
          refusedWithSettings: 'Не\u00a0знаем, где вы. Нажмите, чтобы разрешить доступ к\u00a0геопозиции',
          unavailable: 'Не\u00a0получилось вас найти',
          notFound: 'Такого адреса не\u00a0нашли',
          notFoundHint: 'Проверьте, нет\u00a0ли опечатки, или покажите дом на\u00a0карте',
          searchFailed: 'Не\u00a0получилось найти адрес',
          searchFailedHint: 'Проверьте интернет\u00a0— и\u00a0попробуем ещё раз',
          showOnMap: 'Показать на\u00a0карте',
          notServed: 'Сюда пока никто не\u00a0доставляет. Попробуйте другой адрес',
          notServedButPickup: 'Сюда пока никто не\u00a0доставляет. Попробуйте другой адрес или самовывоз',
          notMoved: 'Не\u00a0получилось сохранить адрес. Попробуйте ещё раз',
          pickup: 'Самовывоз',
          allDelivery: 'Доставка',
          errors: {title: 'Не\u00a0получилось проверить адрес. Попробуйте ещё раз'},
          warnings: {
            deliveryUnavailable: 'Сюда {{retailerName}} не\u00a0доставляет: корзину придётся собрать заново',
            nothingDelivered: 'Сюда не\u00a0привезут ничего из\u00a0вашей корзины',
            partialLossesOnTheRetailer: 'Часть товаров из\u00a0корзины сюда не\u00a0привезут',
            partialLossesOnTheRetailer_named: 'Сюда {{retailerName}} привезёт не\u00a0всё',
            partialLossesWithLowSum:
              'Часть товаров сюда не\u00a0привезут, и\u00a0на\u00a0заказ не\u00a0хватит суммы',
            partialLossesWithLowSum_named:
              'Сюда {{retailerName}} привезёт не\u00a0всё, и\u00a0на\u00a0заказ не\u00a0хватит суммы',
            noLossesWithLowSum: 'Цены здесь другие: на\u00a0заказ не\u00a0хватит суммы',
            noLossesWithLowSum_named:
              '{{retailerName}}: цены здесь другие, на\u00a0заказ не\u00a0хватит суммы',
          },
          accessibility: {
            findMe: 'Найти меня на\u00a0карте',
            clear: 'Очистить поле',
            found_0: 'Нашли {{count}} адрес',
            found_1: 'Нашли {{count}} адреса',
            found_2: 'Нашли {{count}} адресов',
          },
        },
      },
    },
  },
  'addressMap',
);
