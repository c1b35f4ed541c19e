/*
 * Holds the Russian texts of the list and exports t, which finds them by their key under
 * pickupRetailers, as in t('refresh'). Values in double braces are filled in by the caller.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        pickupRetailers: {
          minDistance: 'от {{amount}}',
          alcoDisclaimer:
            'Товар можно заказать только самовывозом и\u00a0оплатить на\u00a0кассе в\u00a0магазине',
          map: {
            onMap: 'На карте',
            changePickupAddress: 'Попробуйте поменять адрес или город, в котором нужен самовывоз',
            chooseCity: 'Выбрать город',
          },
          pickUpFilter: 'Самовывоз',
          labels: {meterShort: 'м', kilometerShort: 'км', perBigDot: ' • '},
          nearestShops: 'Магазины рядом',
          numberFallback: 'Нет магазинов',
          storesNumber_0: '{{count}} магазин',
          storesNumber_1: '{{count}} магазина',
          storesNumber_2: '{{count}} магазинов',
          titleNoInternet: 'Что-то не так с интернетом',
          tryToRefreshPage: 'Попробуйте проверить подключение\nи обновить страницу',
          refresh: 'Обновить',
          seeMore: 'Смотреть все',
          search: {default: 'Найти в магазинах', pharmacy: 'Найти в аптеках'},
          pickupMapButtonTitle: 'Выбрать на карте',
          foundNothing: 'Ничего не нашлось',
          isCurrent: 'Забираете здесь',
          accessibility: {changeCity: 'Где искать: {{city}}. Выбрать город'},
        },
      },
    },
  },
  'pickupRetailers',
);
