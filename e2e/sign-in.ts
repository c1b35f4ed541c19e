import type {Traveller} from './journey';

/** Customers of the service, by their phones. */
export const ANNA = '9161234567';

/** Signs in by way of the profile, and stays there. */
export const signIn = async ({page, service, open, see}: Traveller, phone = ANNA) => {
  await open('/profile');
  await page.getByText('Войти', {exact: true}).click();
  await page.getByText('Войти по номеру телефона').click();
  await page.getByLabel('Номер телефона').fill(phone);
  await page.getByText('Получить код').click();
  await see('Введите код из СМС');
  await page.keyboard.type(await service.lastSmsCode(phone));
  await page.getByText('Введите код из СМС').waitFor({state: 'detached'});
};
