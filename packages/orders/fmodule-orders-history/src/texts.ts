import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        ordersScreen: {
          accessibility: {
            screenName: 'Экран История заказов',
            backBtn: 'Вернуться на предыдущий экран',
            order: 'Заказ из {{name}}. Статус —\u00a0{{status}}. Дата - {{date}}',
            orderNoDate: 'Заказ из {{name}}. Статус —\u00a0{{status}}',
            repeatOrder: 'Повторить заказ из {{name}}',
          },
          ordersHistory: 'История заказов',
          noOrders: 'Заказов пока нет',
          previousOrder: 'Ваш прошлый заказ',
          previousGoods_0: '{{count}} товар',
          previousGoods_1: '{{count}} товара',
          previousGoods_2: '{{count}} товаров',
          previousTotal: 'на\u00a0{{total, priceFormat}}\u00a0₽',
          rate: 'Оценить заказ',
          rateShort: 'Оценить',
          tipsButtonShort: 'Чаевые',
          additionalOrderButton: 'Добавить товары в заказ',
          ordersEmptyTitle: 'Здесь пока пусто',
          ordersEmptyDescription:
            'Оформите первый заказ, и\u00a0вся история о\u00a0нём будет храниться здесь. А\u00a0пока загляните в\u00a0каталог',
          orderGoToCatalog: 'Заглянуть в каталог',
          loyaltyAccruals: {
            title: 'Теперь показываем\nисторию бонусов',
            description: 'Все начисления и\u00a0списания по\u00a0каждому заказу всегда под\u00a0рукой',
            buttonTitle: 'Хорошо',
          },
          perBigDot: ' • ',
          moreGoods: ' и\u00a0ещё\u00a0{{count}}',
          total: '{{total, priceFormat}}\u00a0₽',
          tabs: {orders: 'Заказы', claims: 'Посылки'},
          guest: {
            title: 'Войдите, чтобы увидеть заказы',
            description: 'Все ваши заказы собраны здесь: можно следить за\u00a0новыми и\u00a0находить старые',
            button: 'Войти',
          },
          failed: 'Не\u00a0получилось загрузить заказы',
          failedHint: 'Проверьте интернет и\u00a0попробуйте ещё раз',
          retry: 'Обновить',
          moreFailed: 'Дальше не\u00a0загрузилось',
        },
      },
    },
  },
  'ordersScreen',
);
