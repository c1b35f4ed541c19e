/** Readable titles by flag name, for flags that are also switched by people who aren't developers. */
export const FLAG_TITLES: Readonly<Record<string, string>> = {
  ads_new_onboarding_stories: 'Новые рекламные истории при знакомстве',
  b2b_disable_documents: 'Выключить документы компании',
  cart_recs_before_checkout: 'Предложить товары перед оформлением',
  catalog_waterfall: 'Каталог крупными карточками',
  cjm_catalogue_new_snippets: 'Новые карточки товаров',
  disable_all_olva: 'Выключить всё партнёрское разом',
  disable_olva: 'Выключить сервисы партнёра',
  disable_olva_pay: 'Выключить оплату через партнёра',
  is_app_config_disabled: 'Не брать настройки с сервера',
  is_cart_service_enabled: 'Корзина нового сервиса',
  is_disable_spotligth: 'Не добавлять магазины в поиск системы',
  loyalty_disable_loyalty_features: 'Выключить бонусы',
  mobile_zivavovav: 'Запасной адрес для картинок',
  show_ads_in_requests: 'Реклама в ответах сервиса',
};
