import type {ComponentType} from 'react';

export interface Family {
  /** Used in the URL: `?family=<id>`. */
  id: string;
  title: string;
  load: () => Promise<{default: ComponentType}>;
  /** Fills the rest of the screen and scrolls by itself. */
  isScreen?: boolean;
}

export const families: Family[] = [
  {id: 'tokens', title: 'Цвета, отступы, тени', load: () => import('./families/tokens')},
  {id: 'text', title: 'Тексты', load: () => import('./families/text')},
  {id: 'icons', title: 'Иконки', load: () => import('./families/icons')},
  {id: 'images', title: 'Картинки и иллюстрации', load: () => import('./families/images')},
  {id: 'buttons', title: 'Кнопки', load: () => import('./families/buttons')},
  {
    id: 'button-blocks',
    title: 'Счётчики, цены и блоки с кнопками',
    load: () => import('./families/button-blocks'),
  },
  {id: 'blocks', title: 'Блоки экранов магазина', load: () => import('./families/blocks')},
  {id: 'delivery-terms', title: 'Условия доставки', load: () => import('./families/delivery-terms')},
  {id: 'stores', title: 'Магазины и рестораны', load: () => import('./families/stores')},
  {id: 'delivery-details', title: 'Условия доставки', load: () => import('./families/delivery-details')},
  {id: 'categories', title: 'Категории', load: () => import('./families/categories')},
  {id: 'goods-cards', title: 'Карточка товара', load: () => import('./families/goods-cards')},
  {id: 'small-goods', title: 'Малые карточки товара', load: () => import('./families/small-goods')},
  {id: 'goods-rows', title: 'Товары в строках и наборах', load: () => import('./families/goods-rows')},
  {
    id: 'product-filters',
    title: 'Фильтры и сортировка товаров',
    load: () => import('./families/product-filters'),
  },
  {id: 'product-list', title: 'Список товаров', load: () => import('./families/product-list')},
  {id: 'search', title: 'Поиск', load: () => import('./families/search')},
  {id: 'goods', title: 'Части карточки товара', load: () => import('./families/goods')},
  {id: 'badges', title: 'Бейджи товаров', load: () => import('./families/badges')},
  {id: 'orders', title: 'Заказы', load: () => import('./families/orders')},
  {id: 'product-page', title: 'Страница товара', load: () => import('./families/product-page')},
  {id: 'dish', title: 'Страница блюда', load: () => import('./families/dish'), isScreen: true},
  {id: 'cart', title: 'Корзина', load: () => import('./families/cart')},
  {id: 'slots', title: 'Время доставки', load: () => import('./families/slots')},
  {id: 'costs', title: 'Стоимость заказа и замены', load: () => import('./families/costs')},
  {id: 'payments', title: 'Способы оплаты', load: () => import('./families/payments')},
  {id: 'instalments', title: 'Оплата частями', load: () => import('./families/instalments')},
  {id: 'main-shelves', title: 'Полки главной страницы', load: () => import('./families/main-shelves')},
  {id: 'selection', title: 'Переключатели и строки списков', load: () => import('./families/selection')},
  {id: 'values', title: 'Значения и прогресс', load: () => import('./families/values')},
  {id: 'notices', title: 'Баннеры, подсказки, промокоды', load: () => import('./families/notices')},
  {id: 'carousels', title: 'Карусели, ползунки, свайпы', load: () => import('./families/carousels')},
  {id: 'inputs', title: 'Поля ввода', load: () => import('./families/inputs')},
  {id: 'chips', title: 'Вкладки, чипы, бейджи', load: () => import('./families/chips')},
  {id: 'services', title: 'Сообщения, диалоги, шторки', load: () => import('./families/services')},
  {id: 'states', title: 'Загрузка, пустые экраны, нет интернета', load: () => import('./families/states')},
  {id: 'skeletons', title: 'Заготовки на время загрузки', load: () => import('./families/skeletons')},
  {id: 'frames', title: 'Шапки и модальные карточки', load: () => import('./families/frames')},
  {id: 'layout', title: 'Блоки, строки, списки', load: () => import('./families/layout')},
  {
    id: 'products',
    title: 'Список из 2000 товаров',
    load: () => import('./families/products'),
    isScreen: true,
  },
  {
    id: 'bare-products',
    title: 'Тот же список из компонентов React Native',
    load: () => import('./families/bare-products'),
    isScreen: true,
  },
  {id: 'scrolling', title: 'Шапки и блоки, которые движутся', load: () => import('./families/scrolling')},
  {id: 'main-header', title: 'Шапка главной страницы', load: () => import('./families/main-header')},
  {id: 'changes', title: 'Изменения заказа', load: () => import('./families/changes')},
  {id: 'profile', title: 'Профиль', load: () => import('./families/profile')},
];
