/*
 * Holds the Russian texts of the product screen and makes the t that finds them. Keys are given
 * without the leading productScreen, which is the last argument: t('labels.addToCart') gives 'В
 * корзину'. The group accessibility is for labels read aloud, such as those of the photos and of
 * the cart's buttons, and the other groups are for what is seen.
 */
import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        productScreen: {
          title: 'Товар',
          labels: {
            copied: 'Название скопировано',
            productScreenLoadError: 'Что-то пошло не так. Попробуйте ещё раз',
            adultNotification: 'Только для взрослых',
            adultNotificationNew: 'Возраст спросим, когда добавите в\u00a0корзину',
            takeRecipe: 'Возьмите его с\u00a0собой, когда пойдёте за\u00a0заказом',
            additionalOrderAdultNotification: 'Товары 18+ нельзя добавить в заказ, который уже оформлен',
            addToCart: 'В корзину',
            total: '{{total, priceFormat}}\u00a0₽',
            soldOut: 'Закончился',
            weighed: '{{quantity}} · {{price}}',
            ingredients: 'Состав: {{ingredients}}',
            more: 'ещё',
            less: 'Свернуть',
            reviews_0: '{{count}}\u00a0отзыв',
            reviews_1: '{{count}}\u00a0отзыва',
            reviews_2: '{{count}}\u00a0отзывов',
          },
          similar: 'Похожие',
          replacement: {choose: 'Выбрать на\u00a0замену', takeBack: 'Убрать предзамену'},
          offers: {
            title: 'В\u00a0других магазинах',
            none: 'Сейчас этот товар есть только здесь',
            inShop: '{{product}}, {{shop}}',
            goTitle: 'Добавить в\u00a0корзину магазина «{{shop}}»?',
            goText: 'Привезут отдельным заказом',
            go: 'Добавить и\u00a0перейти в\u00a0магазин',
            stay: 'Добавить и\u00a0остаться здесь',
          },
          badges: {pharm: 'По\u00a0рецепту'},
          gone: {
            title: 'Этот товар больше не\u00a0продаётся',
            text: 'Загляните в\u00a0магазин: там найдётся похожее',
            button: 'Понятно',
          },
          failed: {
            title: 'Не\u00a0получилось открыть товар',
            text: 'Проверьте интернет и\u00a0попробуйте ещё раз',
            button: 'Обновить',
          },
          accessibility: {
            close: 'Закрыть',
            back: 'Назад, к\u00a0предыдущему товару',
            photo: 'Фото {{index}} из\u00a0{{count}}',
            openPhoto: 'Фото {{index}} из\u00a0{{count}}, открыть на\u00a0весь экран',
            photos: 'Фото товара',
            closePhotos: 'Закрыть фото',
            copyName: 'Скопировать название: {{name}}',
            addToCart: 'Добавить в\u00a0корзину: {{name}}',
            addOne: 'Добавить ещё: {{name}}',
            removeOne: 'Убрать: {{name}}',
            changeAmount: 'В\u00a0корзине {{quantity}}, изменить количество',
            descriptionHeader: 'О\u00a0товаре',
          },
        },
      },
    },
  },
  'productScreen',
);
