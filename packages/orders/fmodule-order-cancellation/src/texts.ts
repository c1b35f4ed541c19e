import {generateTranslation} from '@lmco/core-translation';

export const {t} = generateTranslation(
  {
    ru: {
      translation: {
        orderCancellation: {
          addComment: 'Добавить комментарий',
          commentTitle: 'Комментарий',
          cancelOrder: 'Отменить заказ',
          cancellationReasons: 'Причины отмены',
          comment: 'Комментарий',
          commentPlaceholder: 'Расскажите, почему хотите отменить заказ',
          save: 'Сохранить',
          clear: 'Очистить',
          cancelOrderError: 'Не получилось отменить\n{{message}}',
          orderCancelled: 'Заказ отменен',
          tryLater: 'Попробуйте ещё раз',
          accessibility: {back: 'Вернуться на предыдущий экран'},
        },
      },
    },
  },
  'orderCancellation',
);
