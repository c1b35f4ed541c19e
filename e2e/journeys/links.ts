import type {Page} from 'playwright-core';
import {chooseAddress, createStoredCart, MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {storeBeforeStart} from '../mobile-browser';
import {prepareSession, signInFromProfile} from '../sign-in';

const tab = (page: Page, name: string) => page.getByRole('tab', {name});

journey('a short link opens its target although the server is slow', async ({open, page, see, service}) => {
  await service.hold('GET /deeplinks/resolve');
  await open('/s/friends');
  // Meanwhile the app can be used.
  await page.getByText('Капуста и Ко').filter({visible: true}).first().click();
  await see('Томаты сливовидные');
  await service.clearFaults();
  await see('Войдите, чтобы пригласить друзей');
  await see('История заказов');
});

journey(
  'a link to stores, products or a rating shows no other screen first',
  async ({open, page, see, service, allowErrors}) => {
    allowErrors(/Failed to load resource/);
    // As slow as a mobile network.
    await service.delayRequest('GET /stores*', 300);
    await page.addInitScript(() => {
      const shown: string[] = [];
      Object.assign(window, {shown});
      setInterval(() => {
        for (const id of ['MainPage', 'ShopSkeleton', 'HomeScreen']) {
          const other = document.querySelector(`[data-testid="${id}"]`);
          if (other?.checkVisibility({visibilityProperty: true})) shown.push(id);
        }
      }, 10);
    });
    for (const [link, text, others] of [
      ['/retailer_selection/all/pharmacy', 'Ёж и пилюля', ['MainPage']],
      ['/feedback/C1?shipmentNumber=C1', 'Войдите, чтобы оценить', ['MainPage']],
      ['/retailer/3', 'Найти в Капуста и Ко', ['MainPage']],
      ['/retailer/3/product/30110002', 'Томаты на\u00a0ветке', ['MainPage']],
      ['/retailer/1/category/10', 'Грибы', ['MainPage', 'ShopSkeleton', 'HomeScreen']],
    ] as const) {
      await open(link);
      await see(text);
      const shown = await page.evaluate(() => (window as unknown as {shown: string[]}).shown);
      const first = others.find(other => shown.includes(other));
      if (first) throw new Error(`${link} showed "${first}" before its own screen`);
    }
    // The store is below the category.
    await page.goBack();
    await see('Найти в Телега');
    await page.goBack();
    await see(MAIN_PAGE_TEXT);
  },
  {hasReducedMotion: true},
);

journey('invalid links show an error', async ({open, page, see, service, allowErrors}) => {
  allowErrors(/Failed to load resource/);
  await open('/s/gone');
  await see('Ссылка больше не работает');
  await service.hang('GET /deeplinks/resolve');
  await open('/s/friends');
  await see(MAIN_PAGE_TEXT);
  await page.getByText('Что-то пошло не так').filter({visible: true}).first().waitFor();
});

journey(
  'a link to something that has ended says so, and leads on',
  async customer => {
    const {page, open, see, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await prepareSession(customer);
    for (const [link, text, button, place] of [
      ['/home?retailer=9999', 'Этого магазина здесь нет', 'Все магазины', 'Сосед Гоша'],
      ['/product_selection/gone?store_id=101&retailer_id=1', 'Эта подборка закончилась', 'К\u00a0поиску', ''],
      ['/ads_lead_poll/gone', 'Анкета уже закрыта', 'Закрыть', MAIN_PAGE_TEXT],
      ['/brandpage/gone?store_id=101&retailer_id=1', 'Акция закончилась', 'На\u00a0главную', MAIN_PAGE_TEXT],
      ['/stories?storyId=gone', 'Этой истории больше нет', 'На\u00a0главную', MAIN_PAGE_TEXT],
    ] as const) {
      await open(link);
      await see(text);
      await page.getByRole('button', {name: button, exact: true}).filter({visible: true}).last().click();
      await page.getByText(text).waitFor({state: 'hidden'});
      if (place) await see(place);
    }
  },
  {hasReducedMotion: true},
);

journey(
  'a link to the order of another customer shows an error',
  async customer => {
    const {page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    await prepareSession(customer);
    await open('/order/C999999999');
    await see('Заказ не найден');
    await see(MAIN_PAGE_TEXT);

    // Without a connection it isn't known whose order it is. One press retries, and the order opens.
    await open('/orders');
    const orders = page.getByTestId('OrdersList');
    await orders.getByRole('button', {name: /Статус — Приняли/}).click();
    await page.waitForURL('**/order/*/**');
    const [, number] = /order\/([^/]+)/.exec(page.url())!;
    await service.unreachable('GET /orders/*');
    await open(`/order/${number}`);
    await see('Не получилось открыть заказ');
    await see(MAIN_PAGE_TEXT);
    await service.clearFaults();
    await page.getByText('Повторить', {exact: true}).filter({visible: true}).click();
    await page.getByTestId('OrderScreen').waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a link to an external page replaces the app, and "back" brings it back',
  async customer => {
    const {context, open, page, see} = customer;
    await context.route('https://torven.example/**', route =>
      route.fulfill({contentType: 'text/html; charset=utf-8', body: 'Условия доставки'}),
    );
    await open(`/web_view?url=${encodeURIComponent('https://torven.example/delivery')}`);
    // Reading the previous page would count as a press, after which the browser allows new tabs.
    await page.waitForURL('https://torven.example/**');
    await see('Условия доставки');
    await page.goBack();
    await see(MAIN_PAGE_TEXT);
  },
  {hasReducedMotion: true},
);

journey('a link to a screen of the app brings a promo code too', async customer => {
  const {open, page, see, service} = customer;
  await prepareSession(customer);
  await service.unreachable('GET /personal_promotions/promotion/*');
  await open(`/pickup?promotionCode=${encodeURIComponent('ЗИМА15')}&promoModal=true`);
  await see(/Не\sполучилось открыть промокод/);
  await service.clearFaults();
  await page.getByRole('button', {name: 'Повторить'}).click();
  await see('−15% на продукты');
  // The promo code opens only once, because the URL doesn't contain it any more.
  await page.waitForURL(({pathname, search}) => pathname === '/pickup' && search === '');
});

journey(
  'a customer shares a dish and reviews with a friend, who finds the screens below them too',
  async customer => {
    const {openOtherPhone, page, open, press, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const openFriendsApp = async () => {
      const phone = await openOtherPhone();
      const friend = await phone.newPage();
      return {phone, friend, shown: (id: string) => friend.getByTestId(id).filter({visible: true}).first()};
    };
    await service.setClock('12:00');

    await open('/restaurants/901');
    await page.getByText('Рамен с курицей').filter({visible: true}).first().click();
    await page.waitForURL(/restaurants\/901\/\d+$/);
    const dish = page.url();
    await page.goBack();
    await press(/Читать отзывы$/);
    await page.waitForURL('**/restaurants/901/reviews');
    const ofRestaurant = page.url();
    await open('/product/10111029');
    await press(/отзыв/);
    await page.waitForURL('**/product/10111029?*');
    const ofProduct = page.url();

    // A new customer must choose an address first.
    const {friend, shown} = await openFriendsApp();
    await friend.goto(dish);
    await chooseAddress(friend);
    await shown('RestaurantProductDetailsScreen').getByText('Рамен с курицей').first().waitFor();
    await friend.goto(ofRestaurant);
    await shown('RetailerReviews').getByText('Тётушка Лапша').waitFor();
    await shown('RetailerReviews').getByRole('button', {name: 'Назад'}).click();
    await shown('RestaurantScreenWrapper').waitFor();
    await friend.goto(ofProduct);
    await shown('PRODUCT_FEEDBACKS_SCREEN').waitFor();
    await friend.goBack();
    await shown('AddToCartSection').waitFor();

    const friendFarAway = await openFriendsApp();
    await storeBeforeStart(
      friendFarAway.phone,
      await createStoredCart(service.address, false, 'Родниковая улица, 10'),
    );
    await friendFarAway.friend.goto(dish);
    await friendFarAway.shown('AddToCart').click();
    await friendFarAway.shown('Snackbar').getByText('Этот магазин не доставляет по вашему адресу').waitFor();
    await friendFarAway.friend.getByRole('button', {name: 'Закрыть'}).filter({visible: true}).first().click();
    await friendFarAway.friend.getByText(/сюда не\sдоставляет/).waitFor();
  },
  {hasReducedMotion: true},
);

journey(
  'a guest presses the bell, signs in, and sees the notifications',
  async customer => {
    const {open, page, see} = customer;
    await open();
    await page.getByTestId(/RingButton/).click();
    await see('Войдите, чтобы увидеть уведомления');
    await page.reload();
    await see('Войдите, чтобы увидеть уведомления');
    await signInFromProfile(customer);
    await page.getByTestId('NotificationsList').waitFor();
  },
  {hasReducedMotion: true},
);

journey('the URL matches the screen, also after reloads and "back"', async ({open, page, see}) => {
  await open();
  await see(MAIN_PAGE_TEXT);
  await page.getByText('Капуста и Ко').filter({visible: true}).first().click();
  await page.waitForURL('**/home?retailer=3');
  await tab(page, 'Каталог').click();
  await page.waitForURL('**/retailer/3/catalog');
  await page.reload();
  await page.getByRole('tab', {name: 'Каталог', selected: true}).waitFor();
  await see('Овощи и фрукты');
  await page.goBack();
  await page.waitForURL('**/home?retailer=3');
  await see('Томаты сливовидные');
  await tab(page, 'Профиль').dblclick();
  await see('История заказов');
  await page.waitForURL('**/profile');
});

journey('"back" closes the top screen, and never returns to one that is finished', async customer => {
  const {open, page, see} = customer;
  await open();
  await page.getByRole('button', {name: 'Профиль'}).click();
  await signInFromProfile(customer);
  await page.getByText('Анна С.').click();
  await page.getByText('об удалении аккаунта').click();
  await see('Удалить аккаунт?');
  await page.goBack();
  await page.getByText('Удалить аккаунт?').waitFor({state: 'detached'});
  await see('Сохранить');
  await page.reload();
  await page.getByLabel('Закрыть').click();
  await page.getByText('Сохранить').waitFor({state: 'detached'});
  await see('Анна С.');
  // Not to the sign-in, and not to the screen that is already visible.
  await page.goBack();
  await see(MAIN_PAGE_TEXT);
});

const replaceVersionInfo = (page: Page, versionInfo: object) =>
  page.route('**/configuration', async route => {
    const response = await route.fetch();
    const body = await response.json();
    await route.fulfill({response, json: {...body, config: {...body.config, versionInfo}}});
  });

const UPDATE_OFFER = 'Скачайте новую версию';

journey(
  'no link can bypass a required update',
  async ({open, page, see}) => {
    await replaceVersionInfo(page, {min: '99.0'});
    await open('/s/friends');
    await see(UPDATE_OFFER);
    await page.keyboard.press('Escape');
    await page.waitForTimeout(1000);
    if (await page.getByText(MAIN_PAGE_TEXT).isVisible())
      throw new Error('The app opened although an update is required');
  },
  {hasReducedMotion: true},
);

journey('a customer closes a recommended update, and finds it in the profile', async ({open, page, see}) => {
  await replaceVersionInfo(page, {min: '1.0', recommended: '99.0'});
  await open();
  await see(UPDATE_OFFER);
  await page.goBack();
  await page.getByText(UPDATE_OFFER).waitFor({state: 'hidden'});
  await page.reload();
  await see(MAIN_PAGE_TEXT);
  await page.waitForTimeout(1000);
  if (await page.getByText(UPDATE_OFFER).isVisible())
    throw new Error('The recommended update was shown a second time');
  await page.getByRole('button', {name: 'Профиль'}).click();
  await see('Новая версия приложения');
});
