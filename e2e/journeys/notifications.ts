import {customers} from '../../service/world/customers';
import {journey} from '../journey';
import {holdRequests} from '../page-helpers';
import {openProfileSignedIn, signInFromProfile, signOutFromProfile} from '../sign-in';

journey(
  'the bell shows unread notifications, and each of them opens its target',
  async customer => {
    const {page, open, see, service} = customer;
    const bell = page.getByTestId('RingButton').filter({visible: true});
    const unread = page.getByRole('button', {name: 'Перейти в раздел Уведомления. Есть непрочитанные'});
    const tab = (name: string | RegExp) => page.getByRole('radio', {name}).filter({visible: true});
    const newOrders = tab(/^Заказы \d/);
    await openProfileSignedIn(customer, customers.regular.phone);
    await unread.waitFor();
    // The notifications count as read, even if the response is lost.
    await service.loseResponse('POST /notifications/read', {times: 1});
    const markAsRead = await holdRequests(page, '**/notifications/read');
    await bell.click();
    await newOrders.waitFor();
    await see('Курьер уже в\u00a0пути');
    markAsRead();
    await newOrders.waitFor({state: 'hidden'});

    // 45 notifications load in three pages.
    const countPages = async () => (await service.requests('GET /notifications')).length;
    await page.mouse.move(200, 500);
    while ((await countPages()) < 3) await page.mouse.wheel(0, 1500);

    // Only later notifications count as new, and opening another tab doesn't mark them as read.
    await service.moveClock(20);
    await open('/profile');
    await unread.waitFor();
    await bell.click();
    await tab('Акции').click();
    await see('Ужин за\u00a0полчаса');
    await newOrders.click();
    await page.getByTestId('Notification-unread').filter({visible: true}).first().click();
    await see('Состав заказа');
    await page.goBack();
    await see('Сегодня');
    await newOrders.waitFor({state: 'hidden'});
  },
  {hasReducedMotion: true},
);

journey(
  'a customer chooses how to be notified, and the next one sees only their own settings',
  async customer => {
    const {context, page, open, see, service, allowErrors} = customer;
    allowErrors(/Failed to load resource/);
    const mail = page.getByRole('switch', {name: 'Письма на почту'});
    const areEmailsOn = async () => (await mail.getAttribute('aria-checked')) === 'true';
    const openSettings = async () => {
      await page.getByRole('button', {name: 'Раздел Настройка уведомлений'}).click();
      await mail.waitFor();
    };
    await openProfileSignedIn(customer, customers.payer.phone);
    await openSettings();
    if (await areEmailsOn())
      throw new Error('Emails are switched on, but this customer hasn’t agreed to them');
    await mail.click();
    await page.keyboard.press('Escape');
    await see('Сохранить изменения?');
    await service.unreachable('PATCH /notification_consents');
    await page.getByRole('alertdialog').getByText('Сохранить', {exact: true}).click();
    await see('Что-то пошло не так. Попробуйте еще раз');
    await service.clearFaults();
    await service.loseResponse('PATCH /notification_consents', {times: 1});
    await page.getByRole('button', {name: 'Сохранить', exact: true}).click();
    await see('Ваша заявка принята, сделаем в течение 24 часов');
    await page.getByRole('button', {name: 'Закрыть экран настройки уведомлений'}).click();
    await mail.waitFor({state: 'hidden'});
    await openSettings();
    if (!(await areEmailsOn())) throw new Error('The choice wasn’t saved');

    // Another tab shows something that belongs to this customer.
    const other = await context.newPage();
    await other.goto('/profile');
    await other.getByTestId('RingButton').filter({visible: true}).click();
    await other.getByTestId('NotificationsList').waitFor();

    await open('/profile');
    await signOutFromProfile(customer);
    await other.getByTestId('NotificationsList').waitFor({state: 'detached'});
    await signInFromProfile(customer, customers.outsider.phone);
    await page.getByTestId('RingButton').filter({visible: true}).click();
    await see('Здесь будут уведомления');
  },
  {hasReducedMotion: true},
);
