import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderWidgets: {
          accessibility: {
            status: 'Статус заказа — {{status}}.',
            activeOrderHint: 'Переход на экран статуса заказа из {{retailer}} {{order}}',
            likeButton: 'Лайк',
            likeButtonDetailed: 'Оцените заказ из {{retailer}} {{order}} Лайк',
            dislikeButton: 'Дизлайк',
            saveLikeHint: 'Сохраняем оценку',
            likeHint: 'Поставим пятёрки блюдам и\u00a0доставке',
            retailerLogoLabel: 'Логотип {{retailerName}}',
            heartButton: 'Сердечко',
            rateButtonDetailed: 'Оценить заказ из {{retailer}} {{order}}',
            addingRateDetailed: 'Заказ из {{retailer}} {{order}}! Дополнить оценку',
            star: '{{count}} из 5',
          },
          labels: {perBigDot: ' • ', rubleSign: ' ₽'},
          activeOrderWidget: {
            rateOrder: 'Оценить заказ',
            buttonTitle: 'Добавить товары в заказ',
            yourOrderIsWaiting: 'Ваш заказ ждёт в магазине',
            yourOrderIsWaiting_restaurant: 'Ваш заказ ждёт в ресторане',
          },
          noOrders: {
            title: 'Сейчас заказов в\u00a0пути нет',
            text: 'Оформите новый\u00a0— здесь будет видно, когда он\u00a0приедет',
            failed: 'Не\u00a0получилось загрузить заказы',
          },
          orderShippedRateWidget: {
            title: 'Как вам заказ?',
            description: '{{time}} • {{total}} ₽',
            somethingWrong: 'Что-то пошло не\u00a0так. Попробуйте ещё раз',
            buttons: {
              addingRate: 'Дополнить оценку',
              leaveTip: 'Оставить чай',
              tips: 'Чаевые',
              rate: 'Оценить',
              rateOrder: 'Оценить заказ',
            },
            thankYou: {
              title: 'Спасибо!',
              description: 'Спасибо за оценку!',
              descriptionLike: 'Поставили пятёрки блюдам и\u00a0доставке',
            },
          },
        },
      },
    },
  },
  'orderWidgets',
);
