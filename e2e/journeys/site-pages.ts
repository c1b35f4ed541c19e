import {ANNA} from '../customer';
import {MAIN_PAGE_TEXT} from '../home';
import {journey} from '../journey';
import {openProfileSignedIn} from '../sign-in';

journey(
  'a customer finds payment options and delivery costs in "О сервисе"',
  async customer => {
    const {page, context, see} = customer;
    await openProfileSignedIn(customer);
    await page.getByText('О сервисе').click();
    const sheet = page.getByTestId('AboutService');
    await sheet.getByText('Как платить частями').click();
    await see('Подходит карта любого банка');
    await page.keyboard.press('Escape');
    const terms = context.waitForEvent('page');
    await sheet.getByText('Доставка и оплата').click();
    await (await terms).getByText('Сколько стоит').waitFor();
    const offer = context.waitForEvent('page');
    await sheet.getByText('Оферта').click();
    await (await offer).getByText('Пока заказ не собирают').waitFor();
    await sheet.getByRole('button', {name: 'Закрыть'}).click();
    await sheet.waitFor({state: 'detached'});
    await see('История заказов');
  },
  {hasReducedMotion: true},
);

journey(
  'a link opens a page of the service, which may require signing in',
  async customer => {
    const {open, page, see, service} = customer;
    const landing = `/landing?url=${encodeURIComponent(`${service.address}/site/raffle`)}`;
    await open(`/landing?url=${encodeURIComponent('https://evil.example/')}&noAuth=1`);
    await see(MAIN_PAGE_TEXT);
    await open(`${landing}&noAuth=1`);
    // Reading the previous page would count as a press, after which the browser allows new tabs.
    await page.waitForURL('**/site/raffle');
    await see('Каждый заказ — один билет.');
    await page.goBack();
    await see(MAIN_PAGE_TEXT);

    await open(landing);
    await page.getByText('Войти по номеру телефона').click();
    await page.getByLabel('Номер телефона').fill(ANNA);
    await page.getByText('Получить код').click();
    await see('Введите код из СМС');
    const opened = page.context().waitForEvent('page');
    await page.keyboard.type(await service.lastSmsCode(ANNA));
    await (await opened).getByText('Каждый заказ — один билет.').waitFor();
    await see(MAIN_PAGE_TEXT);
  },
  {hasReducedMotion: true},
);
